/** A kind of taxation, named by the tax service in the user's language. */
export interface TaxCategory {
  key: string;
  title: string;
  shortTitle: string;
}
