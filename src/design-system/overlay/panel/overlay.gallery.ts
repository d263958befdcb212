/*
 * Lays out triggers with their panels to try by hand: one for each position and each scroll
 * strategy, then a full-screen panel, a disabled trigger and a menu. In the loops `#panel` belongs
 * to a single round, so each button opens the panel next to it. The full-screen and the disabled
 * button share `#whole`, which only the first can open by a click. The menu stands in
 * `#lazyContent`, so its entries are created when it opens. The class holds only values for the
 * template; whether a panel is open is up to its trigger.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor, DsOverlayPosition, OverlayScrollStrategy } from '@design-system/tokens/tokens';
import { MenuDirective } from '../menu/menu.directive';
import { OverlayStyleDirective } from './overlay-style.directive';
import { OverlayTriggerForDirective } from './overlay-trigger-for.directive';
import { DsOverlayComponent } from './overlay.component';

/** Floating panels for the component page of the development build. */
@Component({
  selector: 'app-gallery-overlay',
  imports: [
    DsButtonComponent,
    DsDropdownItemComponent,
    DsIconButtonComponent,
    DsOverlayComponent,
    MenuDirective,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
  ],
  template: `
    <div class="flex flex-wrap items-center justify-center gap-3 py-24">
      @for (position of positions; track position) {
        <ds-button [overlayTriggerFor]="panel" [overlayPosition]="position">{{ position }}</ds-button>
        <ds-overlay #panel>
          <div overlayStyle class="p-3">Panel "{{ position }}"</div>
        </ds-overlay>
      }
      @for (strategy of strategies; track strategy) {
        <ds-button [overlayTriggerFor]="panel" [scrollStrategy]="strategy">scroll: {{ strategy }}</ds-button>
        <ds-overlay #panel><div overlayStyle class="p-3">Scroll the page</div></ds-overlay>
      }
      <ds-button [overlayTriggerFor]="whole" [isMobileFullScreenOverlay]="true">full screen</ds-button>
      <ds-overlay #whole><div class="p-4">A click here closes the panel.</div></ds-overlay>
      <ds-button [overlayTriggerFor]="whole" [triggerDisabled]="true">disabled</ds-button>

      <ds-icon-button aria-label="More" [icon]="Icon.DOTS_VERTICAL" [overlayTriggerFor]="menu" />
      <ds-overlay #menu [width]="200">
        <ng-template #lazyContent>
          <div dsMenu overlayStyle>
            <ds-dropdown-item label="Rename" [icon]="Icon.PENCIL" />
            <ds-dropdown-item label="Sync" secondaryLabel="Last synced today" [icon]="Icon.REFRESH" />
            <ds-dropdown-item label="Export" badge="New" />
            <ds-dropdown-item label="Merge" [disabled]="true" [icon]="Icon.SWITCH_HORIZONTAL" />
            <ds-dropdown-item label="Delete" [icon]="Icon.TRASH" [color]="Color.Red" rawTextClass="" />
          </div>
        </ng-template>
      </ds-overlay>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverlayGalleryComponent {
  /**
   * A template sees only members of its class, so the imported enum needs a field here to be used
   * in bindings.
   */
  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentColor;
  /**
   * Taken from the enum itself, so a position added there gets its button without a change here.
   */
  protected readonly positions = Object.values(DsOverlayPosition);
  /**
   * Each value becomes both the input of a trigger and the text on its button.
   */
  protected readonly strategies = Object.values(OverlayScrollStrategy);
}
