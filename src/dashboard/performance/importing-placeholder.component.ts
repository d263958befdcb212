/*
 * Lays a title, a message and a spinner over whatever sketch the parent projects. The sketch is
 * positioned absolutely and so takes no room, ignores the pointer and is hidden from screen
 * readers. Text and spinner are `relative`, which keeps them painted above it, and the host is
 * `relative` so that the sketch is placed within it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import type { DsComponentColor } from '@design-system/tokens/tokens';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells new people what will stand here after their first import, in front of a faded sketch of it. */
@Component({
  selector: 'dashboard-importing-placeholder',
  imports: [DsIconComponent, DsLoadingSpinnerComponent, TranslatePipe],
  template: `
    <!-- Fades out towards the text in the middle. -->
    <div
      class="pointer-events-none absolute inset-x-4 top-4 mask-b-from-20% mask-b-to-85% opacity-40"
      aria-hidden="true"
    >
      <ng-content />
    </div>
    <div class="relative my-auto flex flex-col items-center gap-2 text-center">
      <h2 class="flex items-center gap-2 font-semibold">
        <ds-icon [iconType]="icon()" [type]="iconColor()" [size]="Size.MediumLarge" [clickable]="false" />
        {{ titleKey() | translate }}
      </h2>
      <p class="text-qy-theme-fg-gray-dark max-w-80 text-sm">{{ messageKey() | translate }}</p>
    </div>
    <ds-loading-spinner class="text-qy-theme-fg-gray-light relative" [size]="Size.XLarge" />
  `,
  host: { class: 'relative flex h-full min-h-80 grow flex-col items-center p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImportingPlaceholderComponent {
  readonly icon = input.required<DsIconType>();
  /**
   * Separate from the icon, so each placeholder can have its own color.
   */
  readonly iconColor = input.required<DsComponentColor>();
  /**
   * Title and message are both translation keys, resolved in the template so that they follow a
   * change of language.
   */
  readonly titleKey = input.required<string>();
  readonly messageKey = input.required<string>();

  /**
   * Held for the template, which uses it for icon and spinner sizes.
   */
  protected readonly Size = DsComponentSize;
}
