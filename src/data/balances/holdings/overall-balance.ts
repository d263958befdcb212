/** What everything is worth together. */
export interface OverallBalance {
  overallByBtc: number;
  /** In the user's currency. */
  overallByBaseBasket: number;
}
