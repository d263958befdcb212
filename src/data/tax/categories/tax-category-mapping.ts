import type { TaxCategory } from '@core/records/tax-category';
import type { TaxCategory as TaxCategoryAnswer } from '../tax.wire';

export const toTaxCategory = ({ key, title, shortTitle }: TaxCategoryAnswer): TaxCategory => ({
  key,
  title,
  shortTitle,
});
