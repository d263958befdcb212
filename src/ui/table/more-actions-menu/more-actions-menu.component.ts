/*
 * Joins a dots button to a projected overlay panel through the trigger directive. The directive
 * opens and closes the panel and reports back with `showed` and `hidden`, from which `isOpen`
 * follows; colours and `aria-expanded` are derived from that. While the row loads, the trigger is
 * disabled and the panel is forced shut, and afterwards `overlayOpen` returns to undefined, which
 * does not reopen it. An empty `subject` adds nothing to the button's name, not even the colon.
 */
import { ChangeDetectionStrategy, Component, computed, contentChild, input, signal } from '@angular/core';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsIconDotsVerticalComponent } from '@design-system/icons/family/ds-icon-dots-vertical.component';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import {
  DsComponentColor,
  DsComponentSize,
  DsComponentSizeExtended,
  DsOverlayPosition,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The button at the end of a list row that opens the row's menu, the projected `ds-overlay`. Its click does not
 * reach the row.
 */
@Component({
  selector: 'ui-more-actions-menu',
  imports: [
    DsIconDotsVerticalComponent,
    DsLoadingRectangleComponent,
    OverlayTriggerForDirective,
    TranslatePipe,
  ],
  template: `
    <!-- The button stays while the row loads, else the load that its menu starts would take the focus away. -->
    <button
      type="button"
      aria-haspopup="true"
      class="relative flex h-5 w-4 items-center justify-center rounded border after:absolute after:-inset-3 sm:h-[38px] sm:w-[38px] sm:rounded-lg sm:after:inset-0"
      [class]="classes()"
      [attr.aria-label]="('action.moreActions' | translate) + (subject() && ': ' + subject())"
      [attr.aria-expanded]="isOpen()"
      [attr.aria-disabled]="isLoading() || null"
      [overlayTriggerFor]="panel()"
      [overlayPosition]="position()"
      [triggerDisabled]="isLoading()"
      [overlayOpen]="isLoading() ? false : undefined"
      (showed)="isOpen.set(true)"
      (hidden)="isOpen.set(false)"
    >
      @if (isLoading()) {
        <ds-loading-rectangle class="w-full" [width]="FullWidth" [height]="Size.Medium" />
      } @else {
        <ds-icon-dots-vertical [type]="isOpen() ? Color.Blue : Color.DarkGrey" />
      }
    </button>
    <ng-content />
  `,
  host: { class: 'inline-flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreActionsMenuComponent {
  /**
   * Sets `aria-disabled` rather than `disabled`, so the button can still hold the focus. The click
   * is held off by `triggerDisabled` instead.
   */
  readonly isLoading = input(false);
  /** What the row is about: tells the menus of a list apart. */
  readonly subject = input('');
  readonly position = input(DsOverlayPosition.Right);

  /**
   * Follows the panel and does not steer it: setting it from elsewhere would change the button's
   * look and `aria-expanded`, but open nothing.
   */
  readonly isOpen = signal(false);
  /**
   * The first `ds-overlay` among the projected content, or undefined when the owner projects none,
   * as a row that only loads may do.
   */
  protected readonly panel = contentChild(DsOverlayComponent);
  /**
   * Loading is asked first, so the waiting look wins even if `isOpen` is still true at that
   * moment.
   */
  protected readonly classes = computed(() => {
    if (this.isLoading()) return 'border-transparent cursor-wait';
    return this.isOpen()
      ? 'cursor-pointer border-qy-theme-border-blue bg-qy-theme-bg-blue-light'
      : 'cursor-pointer border-transparent hover:bg-qy-theme-bg-gray-lighter';
  });

  /**
   * Templates reach only members of their class, so the token enums are held in fields.
   */
  protected readonly Color = DsComponentColor;
  protected readonly FullWidth = DsComponentSizeExtended.Full;
  protected readonly Size = DsComponentSize;
}
