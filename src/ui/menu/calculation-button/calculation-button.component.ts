/*
 * Draws a button that asks for a calculation and, while one runs, a turning icon with a status
 * text in its place. A tap sets `loading` and then emits `calculate`; nothing here sets it back,
 * so the end of the run has to come from the owner. The window width chooses between label and
 * bare icon, and on the narrow side the text stays available to screen readers.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, model, output } from '@angular/core';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import { ImpactStyle } from '@core/device/phone/haptics';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentFgColor, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The limit itself counts as wide. The tests place it at 1200 px: 1200 shows the label, 1199 the
 * icon alone.
 */
const minLabelWidth: number = Breakpoint.DesktopMd;

/** Asks for a new calculation of the tax figures, and shows that one runs. */
@Component({
  selector: 'ui-calculation-button',
  imports: [
    DsButtonComponent,
    DsIconComponent,
    MobilePhysicalFeedbackDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  template: `
    @if (loading()) {
      @let text = 'calculation.processing' | translate;
      <div role="status" class="flex h-10 cursor-wait items-center justify-center gap-1">
        <span class="flex h-[34px] w-[34px] shrink-0 items-center justify-center">
          <ds-icon
            class="animate-reverse-spin"
            [iconType]="Icon.REFRESH"
            [type]="FgColor.Black"
            [clickable]="!isWide()"
            [tooltip]="isWide() ? null : text"
          />
        </span>
        <span [class]="isWide() ? textClasses : 'sr-only'">{{ text }}</span>
      </div>
    } @else {
      @let label = 'calculation.buttonTitle' | translate: { date: date() };
      <ds-button
        mobilePhysicalFeedback
        fullWidth
        [type]="Type.Fourth"
        [iconType]="iconType()"
        [horizontalPadding]="12"
        [impactStyle]="Impact.Medium"
        [aria-label]="isWide() ? null : label"
        (handleClick)="startCalculation()"
      >
        @if (isWide()) {
          <span class="truncate text-[0.8125rem]">{{ label }}</span>
        }
      </ds-button>
    }
  `,
  // A full menu bar takes the room that it lacks from here.
  host: { class: 'block min-w-10', '[class]': "isWide() ? 'w-[270px]' : 'w-10'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationButtonComponent {
  /**
   * The pipe is used from code, so that its result can be passed into the translated label as a
   * parameter.
   */
  private readonly dateFormat = inject(ZonedDateTimeFormatPipe);

  /**
   * ERROR is the one value that changes the look; it swaps the refresh icon for a warning
   * triangle.
   */
  readonly status = input(CalculationStatus.EMPTY);
  readonly lastSuccessfulCalculationDate = input<Date | null>();
  /** Set here at the tap already; the owner's next value takes over. */
  readonly loading = model(false);
  /**
   * The default counts as narrow: without a width from the owner the icon stands alone.
   */
  readonly windowWidth = input(0);

  readonly calculate = output();

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly FgColor = DsComponentFgColor;
  protected readonly Impact = ImpactStyle;
  // A little smaller than other buttons, so that the German texts fit.
  protected readonly textClasses =
    'text-qy-theme-fg-gray-dark min-w-0 grow truncate text-[0.8125rem] font-medium select-none';

  protected readonly isWide = computed(() => this.windowWidth() >= minLabelWidth);
  protected readonly iconType = computed(() =>
    this.status() === CalculationStatus.ERROR ? DsIconType.EXCLAMATION_TRIANGLE : DsIconType.REFRESH,
  );
  /**
   * Depends on the time zone of the user as well as on the date, so a change of either rewrites
   * the label.
   */
  protected readonly date = computed(() => this.dateFormat.transform(this.lastSuccessfulCalculationDate()));

  protected startCalculation(): void {
    // Comes before the event. An owner that answers at once with false would otherwise be
    // overwritten by this true, and the icon would go on turning.
    this.loading.set(true);
    // A one-way binding writes to `loading` only when its value changes. The owner's value
    // therefore has to go to true and back to false for the button to return; one that stays false
    // throughout does not undo the line above.
    this.calculate.emit();
  }
}
