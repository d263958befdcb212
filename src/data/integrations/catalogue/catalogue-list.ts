/*
 * Sorts catalogue lists by name and filters out entries that are not public.
 */
import type { CatalogueEntry } from './catalogue';

/**
 * Sorts a copy, since `sort` would reorder the caller's array.
 */
export const sortByName = <Entry extends { name: string }>(entries: Entry[]): Entry[] =>
  [...entries].sort((a, b) => a.name.localeCompare(b.name));

export const onlyPublic = <Entry extends CatalogueEntry>(entries: Entry[]): Entry[] =>
  entries.filter(({ isPublic }) => isPublic);
