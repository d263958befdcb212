import type { Signal } from '@angular/core';
import { computed, linkedSignal } from '@angular/core';

export type PageEntry<Entry> =
  { status: 'waiting' } | { status: 'absent' } | { status: 'found'; entry: Entry };

export const toEntry = <Entry>(found: PageEntry<Entry>): Entry | null =>
  found.status === 'found' ? found.entry : null;

export interface PageEntrySource<Entry> {
  /** The id in the address. */
  id: Signal<unknown>;
  entries: Signal<readonly Entry[]>;
  /** The list has neither answered nor failed yet. */
  isLoading: Signal<boolean>;
  getId: (entry: Entry) => number;
}

/**
 * The catalogue entry that the address of an add page names. Once found it stays, newer records of it included:
 * requests take the id from it and not from the address, which a return from an exchange changes under the open page.
 */
export function findPageEntry<Entry>({
  id,
  entries,
  isLoading,
  getId,
}: PageEntrySource<Entry>): Signal<PageEntry<Entry>> {
  const wanted = computed(() => Number(id() ?? NaN));
  const found = linkedSignal<Entry | undefined, Entry | undefined>({
    source: () => entries().find(entry => getId(entry) === wanted()),
    computation: (entry, previous) => {
      if (entry) return entry;
      const held = previous?.value;
      // The same one, while the catalogue loads again or the address has lost its id.
      return held && (Number.isNaN(wanted()) || getId(held) === wanted()) ? held : undefined;
    },
  });
  return computed(() => {
    const entry = found();
    if (entry) return { status: 'found', entry };
    return { status: isLoading() && !Number.isNaN(wanted()) ? 'waiting' : 'absent' };
  });
}
