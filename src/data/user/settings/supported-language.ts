/** A language that the app speaks. */
export interface SupportedLanguage {
  key: string;
  /** Translation key of its name. */
  label: string;
  /** Locale tag. */
  tag: string;
}

/** Without `data` until the list is there. */
export interface SupportedLanguages {
  loading: boolean;
  data?: SupportedLanguage[];
}
