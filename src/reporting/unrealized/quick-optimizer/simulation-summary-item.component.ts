import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import type { SignDisplay } from '@core/numbers/number-format';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { ReportingNumberComponent } from '../../widgets/number.component';

/** One figure of a simulated sale. */
@Component({
  selector: 'optimization-simulation-summary-item',
  imports: [
    DsCardComponent,
    DsIconComponent,
    DsLoadingRectangleComponent,
    IconsListComponent,
    ReportingNumberComponent,
  ],
  template: `
    <ds-card hasFullHeight shadowRawCssClasses="" paddingClass="justify-between gap-2 p-3">
      <div class="flex min-h-6 items-start justify-between gap-2">
        <span class="text-qy-theme-fg-gray-dark mt-0.5 min-w-0 text-sm">{{ title() }}</span>
        @if (loading()) {
          <ds-loading-rectangle [width]="Size.Small" [height]="Size.Small" />
        } @else if (assetIcons().length) {
          <ui-icons-list
            class="shrink-0"
            [style.width.px]="iconsWidth()"
            [icons]="assetIcons()"
            [iconsSize]="Size.Medium"
            [maxShownIconsCount]="maxShownIcons"
          />
        } @else if (iconType(); as icon) {
          <ds-icon
            class="mt-1"
            [iconType]="icon"
            [type]="Color.LightGrey"
            [size]="Size.Medium"
            [clickable]="false"
          />
        }
      </div>
      @let amount = value();
      <div class="flex min-h-6 items-center">
        @if (loading()) {
          <ds-loading-rectangle [width]="Size.Large" [height]="Size.SmallMedium" />
        } @else if (amount === null) {
          <span class="text-qy-theme-fg-gray-dark text-base font-semibold">-</span>
        } @else {
          <reporting-optimization-lockable-number
            textRawClasses="text-base font-semibold"
            [value]="amount"
            [valueType]="valueType()"
            [signDisplayOption]="signDisplayOption()"
            [valueNgClass]="{
              'text-qy-theme-fg-blue': valueExists(),
              'text-qy-theme-fg-gray-dark': !valueExists(),
            }"
          />
        }
      </div>
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimulationSummaryItemComponent {
  /** The user's text, not its key. */
  readonly title = input.required<string>();
  /** False as long as the value only keeps the place of one. */
  readonly valueExists = input.required<boolean>();
  /** Null as long as there is none. */
  readonly value = input.required<number | null>();
  readonly valueType = input<'number' | 'fiat'>('number');
  readonly iconType = input<DsIconType | null>();
  /** Take the place of the icon. */
  readonly assetIcons = input<readonly AssetAvatar[]>([]);
  readonly loading = input(false);
  readonly signDisplayOption = input<SignDisplay>('exceptZero');

  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
  protected readonly maxShownIcons = 3;
  /** Pictures of 24 px, each 20 px further right than the one before. */
  protected readonly iconsWidth = computed(
    () => 4 + 20 * Math.min(this.assetIcons().length, this.maxShownIcons + 1),
  );
}
