import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, linkedSignal, output, viewChild } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { DsComponentColor, DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { MoreActionsMenuComponent } from '../more-actions-menu/more-actions-menu.component';

/** One thing to do with a row. */
export interface RowMenuEntry<Id extends string = string> {
  id: Id;
  /** The key of its text. */
  label: string;
  icon: DsIconType;
  isDisabled?: boolean;
  /** Opens a page outside the app; `choose` then reports nothing. */
  link?: string;
}

/**
 * The menu of a row as data: a pure function of the record gives the entries. It is asked when the menu opens, so a
 * closed menu costs nothing but its dots.
 *
 *     <ui-row-menu [subject]="name()" [entries]="getEntries" [record]="holding()" (choose)="act($event)" />
 */
@Component({
  selector: 'ui-row-menu',
  imports: [
    DsDropdownItemComponent,
    DsOverlayComponent,
    ExternalLinkDirective,
    MenuDirective,
    MoreActionsMenuComponent,
    NgTemplateOutlet,
    OverlayStyleDirective,
    TranslatePipe,
  ],
  template: `
    <ui-more-actions-menu [subject]="subject()" [isLoading]="isLoading()" [position]="position()">
      <ds-overlay [width]="width()">
        <ng-template #lazyContent>
          <div dsMenu overlayStyle>
            @for (entry of shownEntries(); track entry.id) {
              @if (entry.link; as link) {
                <a role="menuitem" linkTarget="_blank" class="block -outline-offset-2" [externalLink]="link">
                  <ng-container [ngTemplateOutlet]="item" [ngTemplateOutletContext]="{ $implicit: entry }" />
                </a>
              } @else {
                <ng-container [ngTemplateOutlet]="item" [ngTemplateOutletContext]="{ $implicit: entry }" />
              }
            }
          </div>
        </ng-template>
      </ds-overlay>
    </ui-more-actions-menu>

    <ng-template #item let-entry>
      <ds-dropdown-item
        [attr.id]="'app_menu_' + entry.id"
        [label]="entry.label | translate"
        [icon]="entry.icon"
        [color]="Color.Black"
        [disabled]="entry.isDisabled ?? false"
        (selected)="report(entry)"
      />
    </ng-template>
  `,
  host: { class: 'inline-flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowMenuComponent<Entity, Id extends string> {
  readonly record = input.required<Entity>();
  readonly entries = input.required<(record: Entity) => readonly RowMenuEntry<Id>[]>();
  /** What the row is about: tells the menus of a list apart. */
  readonly subject = input('');
  readonly isLoading = input(false);
  readonly width = input(200);
  readonly position = input(DsOverlayPosition.Right);

  readonly choose = output<Id>();

  private readonly menu = viewChild.required(MoreActionsMenuComponent);

  protected readonly Color = DsComponentColor;
  protected readonly shownEntries = linkedSignal<
    { entries: readonly RowMenuEntry<Id>[]; isOpen: boolean },
    readonly RowMenuEntry<Id>[]
  >({
    source: () => ({ entries: this.entries()(this.record()), isOpen: this.menu().isOpen() }),
    computation: ({ entries, isOpen }, previous) =>
      isOpen && previous?.source.isOpen && previous.value.length
        ? keepPlaces(previous.value, entries)
        : entries,
  });

  protected report({ id, link }: RowMenuEntry<Id>): void {
    if (!link) this.choose.emit(id);
  }
}

/**
 * The record may change under the finger, as an answer arrives. Each entry of the open menu then stays where it is, one
 * that no longer applies is locked, and new ones come with the next opening.
 */
const keepPlaces = <Id extends string>(
  shown: readonly RowMenuEntry<Id>[],
  entries: readonly RowMenuEntry<Id>[],
): RowMenuEntry<Id>[] =>
  shown.map(
    entry => entries.find(({ id }) => id === entry.id) ?? { ...entry, link: undefined, isDisabled: true },
  );
