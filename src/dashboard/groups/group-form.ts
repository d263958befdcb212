import type { Signal } from '@angular/core';
import { computed, signal } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { SearchableDropdownItem } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';

export const ADD_NEW_GROUP_ITEM_ID = 'add-new-group';

/** One of the user's groups, of whatever it is made. */
export interface ListedGroup {
  id: number;
  name: string;
  image?: string;
}

/** Where something goes: into a group that exists, or into a new one of that name. */
export type GroupTarget = { groupId: number } | { name: string };

/** What the user fills in to put something into a group. Its fields are drawn by `dashboard-group-form`. */
export class GroupForm {
  /** The value of an item. */
  readonly choice = signal<unknown>(null);
  readonly name = signal('');

  readonly items: Signal<SearchableDropdownItem[]>;
  /** None while nothing is chosen, also when the chosen group is gone. */
  readonly chosenItem = computed(() => this.items().find(({ value }) => value === this.choice()) ?? null);
  readonly isNew = computed(() => this.chosenItem()?.value === ADD_NEW_GROUP_ITEM_ID);
  /** Null until all is there that is needed. */
  readonly target = computed((): GroupTarget | null => {
    const item = this.chosenItem();
    if (!item) return null;
    if (!this.isNew()) return { groupId: Number(item.value) };
    return this.name().trim() ? { name: this.name() } : null;
  });

  constructor(groups: Signal<readonly ListedGroup[]>, newGroupLabel: string) {
    const newGroup: SearchableDropdownItem = {
      label: newGroupLabel,
      isLabelTranslatable: true,
      value: ADD_NEW_GROUP_ITEM_ID,
      icon: DsIconType.PLUS,
    };
    this.items = computed(() => [
      newGroup,
      ...groups().map(({ id, name, image }) => ({ value: id, label: name, image })),
    ]);
  }
}
