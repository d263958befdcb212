import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Params } from '@angular/router';
import { RouterLink } from '@angular/router';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';

/** A tile to choose from: a link to a page, or a button. */
@Component({
  selector: 'ui-clickable-card',
  imports: [
    DsAvatarComponent,
    DsIconComponent,
    LockedWhileDirective,
    NgTemplateOutlet,
    RouterLink,
    TooltipDirective,
    TooltipIfOverflowDirective,
  ],
  template: `
    @if (internalLink(); as link) {
      <a
        [class]="classes"
        [attr.id]="id()"
        [attr.aria-label]="text() ? null : alt()"
        [routerLink]="link"
        [queryParams]="queryParams()"
        (click)="handleClick.emit()"
      >
        <ng-container [ngTemplateOutlet]="content" />
      </a>
    } @else {
      <button
        type="button"
        [class]="classes"
        [attr.id]="id()"
        [attr.aria-label]="text() ? null : alt()"
        [lockedWhile]="disabled()"
        (click)="handleClick.emit()"
      >
        <ng-container [ngTemplateOutlet]="content" />
      </button>
    }

    <ng-template #content>
      <span class="flex h-10 w-10 shrink-0 items-center justify-center">
        @if (icon(); as icon) {
          <ds-avatar
            [class]="iconAvatarNgClass()"
            [type]="Type.Ghost"
            [size]="Size.XXLarge"
            [corners]="Corner.Circle"
          >
            <ds-icon [iconType]="icon" [size]="Size.XLarge" [disabled]="disabled()" />
          </ds-avatar>
        } @else if (image(); as image) {
          <ds-avatar [size]="Size.XLarge" [corners]="Corner.Circle">
            <img width="40" height="40" alt="" [src]="image" />
          </ds-avatar>
        }
      </span>
      @if (text(); as text) {
        <span
          tooltipIfOverflow
          class="large-text:text-[min(0.875rem,6vw/var(--text-zoom))] max-w-[95%] truncate text-sm font-medium"
          [class.text-qy-theme-fg-gray-light]="disabled()"
          [tooltip]="text"
          >{{ text }}</span
        >
      }
    </ng-template>
  `,
  // The id belongs to the element that automation clicks.
  host: { class: 'block', '[attr.id]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClickableCardComponent {
  readonly internalLink = input<string | null>();
  readonly queryParams = input<Params | null>();
  readonly id = input<string | null>();
  /** Shown only without an icon. */
  readonly image = input<string | null>();
  /** Names a card without a text. */
  readonly alt = input<string | null>();
  readonly icon = input<DsIconType | null>();
  readonly iconAvatarNgClass = input<Record<string, boolean>>({ 'bg-transparent': true });
  readonly text = input<string | null>();
  /** Greys a link only: it still leads to its page. */
  readonly disabled = input(false);

  readonly handleClick = output();

  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly classes =
    'flex h-full w-full cursor-pointer flex-col items-center justify-center gap-2 rounded-lg border ' +
    'border-qy-border-outer bg-qy-card-background p-3 text-qy-text-first shadow-sm ' +
    'hover:border-qy-theme-border-gray-light disabled:cursor-default disabled:border-qy-border-outer';
}
