/*
 * Shows the row menu in two states. The first row projects an overlay whose entries sit in a
 * `#lazyContent` template, with `dsMenu` and `overlayStyle` on the element around them. The
 * entries have no handlers, so choosing one changes nothing on this page. The second row is fixed
 * in its loading state and projects no overlay: its button shows the placeholder and has no menu
 * to open.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { MoreActionsMenuComponent } from './more-actions-menu.component';

/** Menus of list rows for the component page of the development build. */
@Component({
  selector: 'app-gallery-more-actions-menu',
  imports: [
    DsDropdownItemComponent,
    DsOverlayComponent,
    MenuDirective,
    MoreActionsMenuComponent,
    OverlayStyleDirective,
  ],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer flex items-center justify-between rounded-lg border p-4"
    >
      A row with a menu
      <ui-more-actions-menu>
        <ds-overlay [width]="200">
          <ng-template #lazyContent>
            <div dsMenu overlayStyle>
              <ds-dropdown-item label="Rename" [icon]="Icon.PENCIL" />
              <ds-dropdown-item label="Delete" [icon]="Icon.TRASH" />
            </div>
          </ng-template>
        </ds-overlay>
      </ui-more-actions-menu>
    </div>
    <div
      class="bg-qy-card-background border-qy-border-outer mt-2 flex items-center justify-between rounded-lg border p-4"
    >
      A row that loads
      <ui-more-actions-menu [isLoading]="true" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreActionsMenuGalleryComponent {
  /**
   * Lets the template name the icons of the entries; an imported enum is out of its reach
   * otherwise.
   */
  protected readonly Icon = DsIconType;
}
