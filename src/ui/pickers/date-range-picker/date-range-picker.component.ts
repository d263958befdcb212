import { NgTemplateOutlet } from '@angular/common';
import type { OnInit } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { formatOnDevice, readOnDevice } from '@core/dates/dates';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { MobileTopPaddingDirective } from '@core/directives/mobile-top-padding.directive';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import {
  DsComponentSize,
  DsComponentTypes,
  DsOverlayPosition,
  OverlayScrollStrategy,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { FilterBadgeComponent } from '../../filter/badge/filter-badge.component';
import type { FilterSelectionItem } from '../../filter/badge/filter-selection-item';
import type { DateRangeSelection } from './date-range-selection';
import { RangeCalendarComponent } from './range-calendar.component';
import type { GetDateRanges } from './range-calendar.component';

/**
 * Picks a span of days. They are days of this device's calendar: the user's time zone has no part in it, neither when
 * a span is chosen nor when it is shown again.
 */
@Component({
  selector: 'ui-date-range-picker',
  imports: [
    DsIconButtonComponent,
    DsIconComponent,
    DsOverlayComponent,
    FilterBadgeComponent,
    MobilePhysicalFeedbackDirective,
    MobileTopPaddingDirective,
    NgTemplateOutlet,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
    RangeCalendarComponent,
    TranslatePipe,
  ],
  templateUrl: './date-range-picker.component.html',
  host: { class: 'inline-flex' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateRangePickerComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });

  readonly title = input('');
  /** Asked whenever the calendar opens: a page can stay open for days. */
  readonly dateRanges = input<GetDateRanges>();
  /** Shown without a report; nothing clears the picker. */
  // eslint-disable-next-line rxjs-x/finnish -- Named like the other inputs, for the templates.
  readonly prefillSelections = input<Observable<DateRangeSelection | null | undefined>>();
  readonly iconType = input<DsIconType | null>();
  readonly overlayPosition = input(DsOverlayPosition.Left);
  /** The trigger is a filter badge, else a text with an icon. */
  readonly hasBadge = input(true);

  readonly filterChange = output<DateRangeSelection>();

  protected readonly trigger = viewChild(OverlayTriggerForDirective);

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly Size = DsComponentSize;
  /** On a phone the panel covers the page, which must not scroll beneath it. A half-chosen span survives a scroll. */
  protected readonly scrollStrategy = computed(() =>
    this.isMobile() ? OverlayScrollStrategy.Block : OverlayScrollStrategy.Reposition,
  );
  protected readonly selected = signal<DateRangeSelection>({});
  /** The chosen span as the one entry of the badge. */
  protected readonly selections = signal<FilterSelectionItem[]>([]);
  protected readonly span = computed(() => this.selections().at(0)?.label ?? '');

  ngOnInit(): void {
    this.prefillSelections()
      ?.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(selection => {
        if (selection) this.show(selection);
        else this.clear();
      });
  }

  protected choose(selection: DateRangeSelection): void {
    this.show(selection);
    this.filterChange.emit(selection);
  }

  protected clear(): void {
    this.selections.set([]);
    this.selected.set({});
    this.filterChange.emit({});
  }

  /** Links can leave one end of the span open. */
  private show(selection: DateRangeSelection): void {
    this.selected.set(selection);
    const days = [selection.start, selection.end].map(time =>
      time ? formatOnDevice(readOnDevice(time), 'DD.MM.YYYY') : '…',
    );
    const text = days.join('-');
    this.selections.set(selection.start || selection.end ? [{ label: text, id: text }] : []);
  }
}
