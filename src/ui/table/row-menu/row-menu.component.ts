import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { MoreActionsMenuComponent } from '../more-actions-menu/more-actions-menu.component';

/** One thing to do with a row. */
export interface RowMenuEntry<Id extends string = string> {
  id: Id;
  /** The key of its text. */
  label: string;
  icon: DsIconType;
  isDisabled?: boolean;
}

/**
 * The menu of a row as data: a pure function of the record gives the entries. It is asked when the menu opens, so a
 * closed menu costs nothing but its dots.
 *
 *     <ui-row-menu [entries]="getEntries" [record]="holding()" (choose)="act($event)" />
 */
@Component({
  selector: 'ui-row-menu',
  imports: [
    DsDropdownItemComponent,
    DsOverlayComponent,
    MoreActionsMenuComponent,
    OverlayStyleDirective,
    TranslatePipe,
  ],
  template: `
    <ui-more-actions-menu [isLoading]="isLoading()">
      <ds-overlay [width]="width()">
        <ng-template #lazyContent>
          <div overlayStyle>
            @for (entry of shownEntries(); track entry.id) {
              <ds-dropdown-item
                [attr.id]="'app_menu_' + entry.id"
                [label]="entry.label | translate"
                [icon]="entry.icon"
                [color]="Color.Black"
                [disabled]="entry.isDisabled ?? false"
                (selected)="choose.emit(entry.id)"
              />
            }
          </div>
        </ng-template>
      </ds-overlay>
    </ui-more-actions-menu>
  `,
  host: { class: 'inline-flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowMenuComponent<Entity, Id extends string> {
  readonly record = input.required<Entity>();
  readonly entries = input.required<(record: Entity) => readonly RowMenuEntry<Id>[]>();
  readonly isLoading = input(false);
  readonly width = input(200);

  readonly choose = output<Id>();

  protected readonly Color = DsComponentColor;
  protected readonly shownEntries = computed(() => this.entries()(this.record()));
}
