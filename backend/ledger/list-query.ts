import type { Meta, SortDir } from '../../src/data/shared.wire';

/** Query members as they travel: texts, absent when not sent. */
export type Query = Record<string, string | undefined>;

export function isOn(text: string | undefined): boolean {
  return text === 'true';
}

/** A list travels as one value joined by ",". */
export function listOf(text: string | undefined): string[] {
  return (text ?? '').split(/,|%2C/i).filter(Boolean);
}

export function numbersOf(text: string | undefined): number[] {
  return listOf(text).map(Number);
}

const DEFAULT_PAGE_SIZE = 10;

interface Paging {
  page?: string | number | undefined;
  pageSize?: string | number | undefined;
}

export function pageOf<T>(items: T[], paging: Paging): { data: T[]; meta: Meta } {
  const page = Math.max(1, Math.floor(Number(paging.page)) || 1);
  const pageSize = Math.max(1, Math.floor(Number(paging.pageSize)) || DEFAULT_PAGE_SIZE);
  return {
    data: items.slice((page - 1) * pageSize, page * pageSize),
    meta: { page, pageSize, total: items.length },
  };
}

/** Texts go by the alphabet, everything else by size; equal entries keep their order. */
export function sortBy<T>(items: T[], keyOf: (item: T) => string | number, sortDir: SortDir = 'DESC'): T[] {
  const sign = sortDir === 'ASC' ? 1 : -1;
  return items
    .map(item => ({ item, key: keyOf(item) }))
    .sort((a, b) => sign * compare(a.key, b.key))
    .map(({ item }) => item);
}

function compare(a: string | number, b: string | number): number {
  return typeof a === 'number' && typeof b === 'number'
    ? // Not the difference: two infinite performances would have none.
      Number(a > b) - Number(a < b)
    : String(a).localeCompare(String(b), 'en', { sensitivity: 'base' });
}

export function sortDirOf(text: string | null | undefined, otherwise: SortDir = 'DESC'): SortDir {
  return text === 'ASC' || text === 'DESC' ? text : otherwise;
}

/** Whether any of the texts contains what was typed. */
export function matches(q: string | undefined, ...texts: (string | null | undefined)[]): boolean {
  const wanted = (q ?? '').trim().toLowerCase();
  return texts.some(text => text?.toLowerCase().includes(wanted)) || wanted === '';
}
