import { OtherCountry } from '../vocabulary/countries';
import type { Country } from './country-list';

/** One entry of a country dropdown. */
export interface CountryOption {
  value: string;
  label: string;
  /** The label is a translation key. */
  isLabelTranslatable: boolean;
  image?: string;
  /** It is found by these as well. */
  otherNames?: readonly string[];
}

export function mapCountryToOption({ key, value, imageUrl }: Country): CountryOption {
  return { value: key, label: value, isLabelTranslatable: key === OtherCountry.key, image: imageUrl };
}
