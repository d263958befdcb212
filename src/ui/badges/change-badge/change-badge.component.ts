import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  effect,
  input,
  model,
} from '@angular/core';
import { DsIconArrowDownNarrowComponent } from '@design-system/icons/family/ds-icon-arrow-down-narrow.component';
import { DsComponentBgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { BadgeComponent } from '../badge/badge.component';

interface Look {
  background: DsComponentBgColor;
  /** Of label and arrow where the chip has no background. */
  text: string;
  rotation: string;
}

const GAIN: Look = {
  background: DsComponentBgColor.GreenLight,
  text: 'text-qy-theme-fg-green-dark',
  rotation: '-rotate-[135deg]',
};
const LOSS: Look = {
  background: DsComponentBgColor.RedLight,
  text: 'text-qy-theme-fg-red-dark',
  rotation: '-rotate-[45deg]',
};
const UNCHANGED: Look = {
  background: DsComponentBgColor.BlueLight,
  text: 'text-qy-theme-fg-blue',
  rotation: '-rotate-[90deg]',
};

/** A gain or loss: its colour and the direction of its arrow tell which. */
@Component({
  selector: 'ui-change-badge',
  imports: [BadgeComponent, DsIconArrowDownNarrowComponent],
  template: `
    @if (label(); as label) {
      <!-- A figure that lacks its end reads as another one: the limit of the width holds for endless ones only. -->
      <ui-badge
        class="w-fit"
        [rawWidthCssClasses]="label.length > 20 ? 'w-fit' : 'w-fit min-w-max'"
        [label]="label"
        [labelTooltipText]="tooltipText()"
        [size]="size()"
        [padding]="hideBackground() ? '' : hideIndicator() ? 'px-1.5 py-0.5' : 'py-0.5 pl-1 pr-1.5'"
        [backgroundColor]="hideBackground() ? '' : look().background"
        [rawTextCssClasses]="textClass()"
        [rawWrapperCssClasses]="rawUiBadgeCssClasses()"
      >
        @if (!hideIndicator()) {
          <ds-icon-arrow-down-narrow
            [class]="textClass() + ' ' + look().rotation"
            [type]="undefined"
            [size]="Size.Small"
            [clickable]="false"
          />
        }
      </ui-badge>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeBadgeComponent {
  /** The formatted change; without one nothing is drawn. */
  readonly label = input<string | null>();
  /** Absent for a change of zero. */
  readonly isProfit = input<boolean | null>();
  readonly size = input<DsComponentSize>(DsComponentSize.Medium);
  readonly hideIndicator = input(false, { transform: booleanAttribute });
  readonly hideBackground = input(false, { transform: booleanAttribute });
  readonly tooltipText = input<string | null>();
  readonly rawUiBadgeCssClasses = model('max-w-[100px]');

  protected readonly Size = DsComponentSize;

  protected readonly look = computed(() => {
    const isProfit = this.isProfit();
    if (isProfit == null) return UNCHANGED;
    return isProfit ? GAIN : LOSS;
  });
  protected readonly textClass = computed(() =>
    this.hideBackground() ? this.look().text : 'text-qy-theme-fg-black',
  );

  constructor() {
    effect(() => {
      if (this.label()?.endsWith('%')) {
        this.rawUiBadgeCssClasses.set('max-w-[100px] phablet:max-w-[130px]');
      }
    });
  }
}
