import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconExclamationTriangleComponent } from '@design-system/icons/family/ds-icon-exclamation-triangle.component';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { isCalculationLocked } from './calculation-lock';

/** How the calculation of a tax year stands, and the button that starts it. */
@Component({
  selector: 'reporting-status',
  imports: [
    ClickStopPropagationDirective,
    DsButtonComponent,
    DsIconExclamationTriangleComponent,
    DsLoadingSpinnerComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  template: `
    <ng-template #processing>
      @if (status() === Status.PROCESSING) {
        <div
          class="flex min-h-10 items-center justify-center text-sm"
          [attr.role]="isWide() ? null : 'status'"
        >
          <ds-loading-spinner [color]="Color.Blue">
            {{ 'tax-report.status-bar.processing' | translate }}
          </ds-loading-spinner>
        </div>
      }
    </ng-template>
    <!-- Screen readers tell only what comes into a region that was there before, or takes the focus of the button. -->
    @if (isWide()) {
      <div class="contents" role="status"><ng-container [ngTemplateOutlet]="processing" /></div>
    } @else {
      <ng-container [ngTemplateOutlet]="processing" />
    }
    @if (hasFailed()) {
      <div
        class="bg-qy-theme-bg-red-light text-qy-theme-fg-black flex items-center gap-2 rounded-lg px-3 py-2 text-sm"
        role="alert"
      >
        <ds-icon-exclamation-triangle [type]="Color.Red" [size]="Size.MediumLarge" [clickable]="false" />
        {{ 'tax-report.status-bar.calculationError' | translate }}
      </div>
    }
    @if (status() === Status.PROCESSING || hasFailed()) {
      <span class="bg-qy-border-outer desktopMd:block hidden h-8 w-px"></span>
    }
    @if (isWide() || !isLocked()) {
      <ds-button
        clickStopPropagation
        id="app-tax-report-status-bar-calculate-report"
        [type]="Type.Primary"
        [iconType]="Icon.DOCUMENT_TEXT"
        [fullWidth]="true"
        [disabled]="isLocked()"
        (handleClick)="calculateReportClick.emit()"
      >
        {{ 'tax-report.status-bar.calculateReport' | translate }}
      </ds-button>
    }
  `,
  host: { class: 'tabletLg:flex-row tabletLg:items-center flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingStatusComponent {
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  readonly status = input<CalculationStatus | null>();
  readonly isGlobalCalculationRunning = input(false);

  readonly calculateReportClick = output();

  protected readonly Status = CalculationStatus;
  protected readonly Color = DsComponentColor;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;

  protected readonly isWide = computed(() => this.windowWidth() >= Breakpoint.TabletLg.valueOf());
  protected readonly isLocked = computed(() =>
    isCalculationLocked(this.status(), this.isGlobalCalculationRunning()),
  );
  protected readonly hasFailed = computed(() =>
    [CalculationStatus.ERROR, CalculationStatus.VALIDATION_ERROR].some(status => status === this.status()),
  );
}
