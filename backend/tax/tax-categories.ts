/*
 * Gives the tax categories their titles in both languages and decides which of them a portfolio
 * shows. Callers choose the keys first and then turn each key into a titled category.
 */
import type { TaxCategory } from '../../src/data/tax/tax.wire';
import type { TaxCategoryKey } from '../ledger/books';
import type { Figures } from '../ledger/figures';
import type { Language } from '../texts/text-tables';

const TITLES: Record<Language, Record<TaxCategoryKey, Omit<TaxCategory, 'key'>>> = {
  en: {
    short: { title: 'Short-term gains (held up to one year)', shortTitle: 'Short-term' },
    long: { title: 'Long-term gains (held more than one year, tax-free)', shortTitle: 'Long-term' },
    income: { title: 'Income from rewards', shortTitle: 'Income' },
    credit: { title: 'Withholding tax that was paid back', shortTitle: 'Tax credits' },
  },
  de: {
    short: { title: 'Kurzfristige Gewinne (bis zu einem Jahr gehalten)', shortTitle: 'Kurzfristig' },
    long: { title: 'Langfristige Gewinne (über ein Jahr gehalten, steuerfrei)', shortTitle: 'Langfristig' },
    income: { title: 'Einkünfte aus Erträgen', shortTitle: 'Einkünfte' },
    credit: { title: 'Erstattete Quellensteuer', shortTitle: 'Steuergutschriften' },
  },
};

/**
 * The order here is the order in which the answers list the categories.
 */
const CATEGORIES: TaxCategoryKey[] = ['short', 'long', 'income'];

/** Most people never get tax back, so only those who did see the category for it. */
export function taxCategoryKeys(figures: Figures): TaxCategoryKey[] {
  // Credits come last, in a new list. Without them the caller gets the shared list itself and must
  // not change it.
  return figures.hasTaxCategory('credit') ? [...CATEGORIES, 'credit'] : CATEGORIES;
}

/**
 * Builds a new object for each call, so the table of titles stays as it is.
 */
export function taxCategory(key: TaxCategoryKey, language: Language): TaxCategory {
  return { key, ...TITLES[language][key] };
}
