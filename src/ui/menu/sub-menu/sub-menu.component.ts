/*
 * Lists the given entries as links, each with a translated label and optional query parameters. It
 * holds no state; the two host directives put the menu behaviour and the panel's look on the
 * element itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { TranslatePipe } from '@ngx-translate/core';
import type { MenuItem } from '../menu-items';

/** The pages behind one entry of the main menu: stands in the floating panel of either bar. */
@Component({
  selector: 'ui-sub-menu',
  imports: [DsDropdownItemComponent, RouterLink, TranslatePipe],
  template: `
    @for (item of items(); track item.id) {
      <a role="menuitem" [routerLink]="item.navigate?.url" [queryParams]="item.navigate?.queryParams">
        <ds-dropdown-item [label]="item.translate | translate" />
      </a>
    }
  `,
  hostDirectives: [MenuDirective, OverlayStyleDirective],
  host: { class: 'flex flex-col py-1 text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubMenuComponent {
  /**
   * Ids have to be unique within the list, because the loop tracks rows by them. An entry without
   * navigate still shows its label, but its link leads nowhere.
   */
  readonly items = input.required<readonly MenuItem[]>();
}
