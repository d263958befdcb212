import { Injectable, computed, inject, signal } from '@angular/core';
import type { FilterOption } from '@core/filter/filter-option';
import type { DsCheckedState } from '@design-system/tokens/tokens';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import type { FilterSelectionItem } from './badge/filter-selection-item';
import { mapItemToSelectionItem } from './badge/filter-selection-item';
import { containsText } from './contains-text';
import type { FilterSingleSelectChange } from './option/filter-option.component';
import {
  changeGroupSelection,
  findOptions,
  getCheckedOptions,
  getParentStateByChildState,
  preserveItemsSelectionState,
  restoreListSelections,
  setChildrenStateFromParent,
  uncheckOption,
} from './option-tree';

export interface FilterItems {
  options: readonly FilterOption[];
  /** Puts the options in order of their labels. */
  isSorted: boolean;
}

export type FilterGroups = ReadonlyMap<string, readonly FilterOption[]>;
export type FilterIds = readonly FilterOption['id'][] | FilterOption['id'] | null | undefined;

/** A heading, or an option below it. */
interface FilterRow {
  key: string;
  group: string;
  option: FilterOption | null;
}

/** A flat list is held as a group without a heading. */
const flatList = '';
const { compare } = new Intl.Collator();

/** The options of one filter, which provides it for itself: what is checked and what the search leaves. */
@Injectable()
export class FilterOptionsService {
  private readonly translate = inject(TranslateService);

  /** The search field is to empty itself. */
  readonly clearFilterText$ = new Subject<void>();

  private readonly groups = signal<FilterGroups>(new Map());
  /** States of the headings. */
  readonly groupSelections = signal<ReadonlyMap<string, DsCheckedState>>(new Map());
  readonly selections = signal<readonly FilterSelectionItem[]>([]);
  private prefilled: { ids: FilterIds } | null = null;

  readonly searchText = signal('');
  /** What the list is searched for now: new options are shown whole. Each search is a record of its own. */
  readonly listSearch = signal({ text: '' });
  private readonly shownGroups = computed(() => {
    const { text } = this.listSearch();
    if (!text) return this.groups();
    const groups = [...this.groups()].map(
      ([key, options]) => [key, this.findIn(options, key, text)] as const,
    );
    return new Map(groups.filter(([, options]) => options.length));
  });
  readonly rows = computed(() =>
    [...this.shownGroups()].flatMap(([group, options]): FilterRow[] =>
      group === flatList
        ? options.map(option => ({ key: `${option.id}`, group, option }))
        : [
            { key: group, group, option: null },
            ...options
              .filter(({ subOptions }) => subOptions?.length !== 0)
              .map(option => ({ key: `${group}/${option.id}`, group, option })),
          ],
    ),
  );

  /** A list that replaces another keeps the states, the first one takes over what the page has selected. */
  acceptItems({ options, isSorted }: FilterItems): void {
    const sorted = isSorted ? [...options].sort((a, b) => compare(a.label, b.label)) : options;
    const earlier = this.groups().get(flatList);
    this.groups.set(new Map([[flatList, earlier ? preserveItemsSelectionState(sorted, earlier) : sorted]]));
    this.listSearch.set({ text: '' });
    if (earlier) this.clearFilterText$.next();
    else this.restorePrefilled();
  }

  acceptGroups(groups: FilterGroups): void {
    this.groups.set(groups);
    this.listSearch.set({ text: '' });
    this.restorePrefilled();
  }

  prefillItems(ids: FilterIds): void {
    this.prefilled = { ids };
    this.restorePrefilled();
  }

  filterItems(text: string): void {
    this.searchText.set(text);
    this.listSearch.set({ text });
  }

  doSingleSelection({ state, item, topGroupKey }: FilterSingleSelectChange): void {
    if (topGroupKey === undefined) {
      this.change(options => options.map(option => (option.id === item.id ? { ...option, state } : option)));
    } else {
      this.change(options => changeGroupSelection(options, item.id, state), topGroupKey);
      const shown = this.shownGroups().get(topGroupKey) ?? [];
      this.setHeading(topGroupKey, getParentStateByChildState(shown, state));
    }
    this.collectSelections();
  }

  /** The whole group, also what the search hides. */
  doGroupSelection(state: DsCheckedState, key: string): void {
    this.change(options => setChildrenStateFromParent(options, state), key);
    this.setHeading(key, state);
    this.collectSelections();
  }

  doClearSingleSelection({ id }: FilterSelectionItem): void {
    if (this.selections().length === 1) {
      this.doClearAllSelections();
      return;
    }
    this.change(options => uncheckOption(options, id));
    this.collectSelections();
  }

  doClearAllSelections(): void {
    this.change(options => restoreListSelections(options, new Set()));
    this.groupSelections.set(new Map());
    this.selections.set([]);
  }

  private restorePrefilled(): void {
    if (!this.prefilled) return;
    const ids = new Set([this.prefilled.ids ?? []].flat().map(String));
    const selected = [...this.groups().values()].flatMap(options => findOptions(options, ids));
    this.selections.set(selected.map(mapItemToSelectionItem));
    this.change(options => restoreListSelections(options, ids));
  }

  private collectSelections(): void {
    const checked = [...this.groups().values()].flatMap(getCheckedOptions);
    this.selections.set(checked.map(mapItemToSelectionItem));
  }

  private change(update: (options: readonly FilterOption[]) => FilterOption[], onlyGroup?: string): void {
    this.groups.update(
      groups =>
        new Map(
          [...groups].map(([key, options]) => [key, key === (onlyGroup ?? key) ? update(options) : options]),
        ),
    );
  }

  private setHeading(key: string, state: DsCheckedState): void {
    this.groupSelections.update(states => new Map(states).set(key, state));
  }

  /** In groups an option is also found by the options right below it. */
  private findIn(options: readonly FilterOption[], group: string, text: string): readonly FilterOption[] {
    const matches = ({ searchValue, label }: FilterOption) =>
      containsText(searchValue || (this.translate.instant(label) as string), text);
    return options.filter(
      option => matches(option) || (group !== flatList && option.subOptions?.some(matches)),
    );
  }
}
