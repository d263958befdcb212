import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { getYears } from '@core/dates/years';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import { CountryCode } from '@core/vocabulary/countries';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { TranslatePipe } from '@ngx-translate/core';
import { isCalculationLocked } from './calculation-lock';
import { ReportingStatusComponent } from './status.component';

/** Chooses the tax year, and on wide windows tells how its calculation stands. */
@Component({
  selector: 'reporting-status-bar-header',
  imports: [
    ClickStopPropagationDirective,
    DsDropdownComponent,
    DsDropdownItemComponent,
    ReactiveFormsModule,
    ReportingStatusComponent,
    TranslatePipe,
  ],
  template: `
    <span class="text-sm font-medium">{{ 'tax-report.status-bar.report' | translate }}: </span>
    <ds-dropdown
      clickStopPropagation
      [class]="isBritish() ? 'w-[max(162px,9.7ch+64px)]' : 'w-[max(110px,4.5ch+64px)]'"
      [placeholder]="'tax-report.status-bar.report' | translate"
      [formControl]="yearControl"
      [hasBottomLine]="false"
      [showLockWhenDisabled]="true"
    >
      @for (year of years; track year) {
        <ds-dropdown-item [value]="year" [label]="isBritish() ? year + ' - ' + (year + 1) : '' + year" />
      }
    </ds-dropdown>
    <span class="bg-qy-border-outer tabletMd:block hidden h-8 w-px"></span>
    <span class="text-qy-theme-fg-gray-dark text-xs tabular-nums">{{ period() }}</span>
    @if (isWide()) {
      <reporting-status
        class="ml-auto"
        [status]="status()"
        [isGlobalCalculationRunning]="isGlobalCalculationRunning()"
        (calculateReportClick)="calculateReportClick.emit()"
      />
    }
  `,
  host: { class: 'flex w-full flex-wrap items-center gap-x-3 gap-y-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingStatusBarHeaderComponent {
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  protected readonly years = getYears();
  protected readonly yearControl = new FormControl(new Date().getFullYear(), { nonNullable: true });

  readonly selectedYear = input(this.yearControl.value);
  readonly status = input<CalculationStatus | null>();
  readonly userCountry = input<string | null>();
  readonly isGlobalCalculationRunning = input(false);

  /** Tells of every year that the list shows, also of the one that its owner has just given. */
  readonly selectedYearChange = output<number>();
  readonly calculateReportClick = output();

  private readonly shownYear = toSignal(this.yearControl.valueChanges, {
    initialValue: this.yearControl.value,
  });

  protected readonly isWide = computed(() => this.windowWidth() >= Breakpoint.TabletLg.valueOf());
  protected readonly isBritish = computed(
    () => this.userCountry()?.toLowerCase() === CountryCode.GB.valueOf(),
  );
  protected readonly period = computed(() => {
    const year = this.shownYear();
    return this.isBritish() ? `06.04.${year} - 05.04.${year + 1}` : `01.01.${year} - 31.12.${year}`;
  });

  constructor() {
    this.yearControl.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(year => this.selectedYearChange.emit(year));
    effect(() => {
      const year = this.selectedYear();
      untracked(() => this.yearControl.setValue(year));
    });
    effect(() => {
      const isLocked = isCalculationLocked(this.status(), this.isGlobalCalculationRunning());
      if (isLocked) this.yearControl.disable({ emitEvent: false });
      else this.yearControl.enable({ emitEvent: false });
    });
  }
}
