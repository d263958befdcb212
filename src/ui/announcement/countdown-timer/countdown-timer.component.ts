import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval } from 'rxjs';

interface TimeRemaining {
  days: string;
  hours: string;
  minutes: string;
  seconds: string;
}

const second = 1000;
const minute = 60 * second;
const hour = 60 * minute;
const day = 24 * hour;

/** The time that is left until a moment. It stays at zero once that has come. */
@Component({
  selector: 'ui-countdown-timer',
  template: `
    @for (part of parts(); track part.label) {
      <div class="flex flex-col items-center">
        <span class="min-w-7 rounded bg-white/15 px-1 text-center text-sm font-semibold tabular-nums">{{
          part.value
        }}</span>
        <span class="text-xs">{{ part.label }}</span>
      </div>
    }
  `,
  host: {
    role: 'timer',
    class: 'inline-flex gap-1.5 rounded-lg border border-solid border-white/30 px-2 pt-1.5 pb-0.5 text-white',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountdownTimerComponent {
  /** A text needs its offset from UTC: "2024-11-29T09:00:00+01:00". */
  readonly validUntil = input<Date | string>();

  private readonly tick = toSignal(interval(second));

  protected readonly parts = computed(() => {
    this.tick();
    const validUntil = this.validUntil();
    const { days, hours, minutes, seconds } = validUntil
      ? this.calculateTimeRemaining(validUntil)
      : this.toTimeRemaining(0);
    return [
      { label: 'D', value: days },
      { label: 'H', value: hours },
      { label: 'M', value: minutes },
      { label: 'S', value: seconds },
    ];
  });

  calculateTimeRemaining(moment: Date | string): TimeRemaining {
    const end = new Date(moment).getTime();
    if (Number.isNaN(end)) {
      console.error(
        'Invalid date format when passing to countdown timer. Pass a date in UTC, like 2024-11-29T09:00:00+01:00',
        moment,
      );
      return this.toTimeRemaining(0);
    }
    return this.toTimeRemaining(Math.max(0, end - Date.now()));
  }

  formatTime(time: number): string {
    return String(time).padStart(2, '0');
  }

  private toTimeRemaining(milliseconds: number): TimeRemaining {
    const format = (time: number) => this.formatTime(Math.floor(time));
    return {
      days: format(milliseconds / day),
      hours: format((milliseconds % day) / hour),
      minutes: format((milliseconds % hour) / minute),
      seconds: format((milliseconds % minute) / second),
    };
  }
}
