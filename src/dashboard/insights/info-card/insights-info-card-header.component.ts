import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import {
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
  DsPosition,
} from '@design-system/tokens/tokens';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** What a fact is called, and what it is about: a badge, or the picture of an asset or integration. */
@Component({
  selector: 'dashboard-insights-info-card-header',
  imports: [BadgeComponent, DsAvatarComponent, DsIconComponent, NgTemplateOutlet, TooltipDirective],
  template: `
    <div class="flex min-w-0 items-center gap-2">
      @if (iconPosition() === Position.Left) {
        <ng-container [ngTemplateOutlet]="iconTemplate" />
      }
      <span class="truncate text-sm font-medium">{{ label() }}</span>
    </div>
    @if (badgeLabel(); as text) {
      <ui-badge
        class="shrink-0"
        [label]="text"
        [imageUrl]="image()"
        rawTextCssClasses="text-qy-theme-fg-black max-w-[150px] phablet:max-w-none"
      />
    } @else if (image()) {
      <ds-avatar
        [size]="Size.SmallMedium"
        [corners]="imageCorner() ?? Corner.Round"
        [tooltip]="imageTooltip()"
      >
        <img width="20" height="20" [src]="image()" [alt]="imageTooltip() ?? label()" />
      </ds-avatar>
    }
    @if (iconPosition() === Position.Right) {
      <ng-container [ngTemplateOutlet]="iconTemplate" />
    }

    <ng-template #iconTemplate>
      @if (icon(); as type) {
        <ds-icon [iconType]="type" [type]="Color.GrayLight" [size]="iconSize()" [clickable]="false" />
      }
    </ng-template>
  `,
  host: {
    '[class]':
      "'flex w-full min-w-0 large-text:flex-nowrap! items-center justify-between gap-2 ' + padding()",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsInfoCardHeaderComponent {
  readonly label = input.required<string>();
  readonly icon = input<DsIconType>();
  readonly iconPosition = input(DsPosition.Left);
  readonly iconSize = input(DsComponentSize.Large);
  readonly badgeLabel = input<string>();
  readonly image = input<string>();
  readonly imageCorner = input<DsComponentCorner>();
  readonly imageTooltip = input<string>();
  /** A style class; none for a header without content beneath it. */
  readonly padding = input('pb-2');

  protected readonly Position = DsPosition;
  protected readonly Size = DsComponentSize;
  protected readonly Corner = DsComponentCorner;
  protected readonly Color = DsComponentFgColor;
}
