import type { Observable } from 'rxjs';
import { filter, merge } from 'rxjs';

/**
 * What makes which data of a tax year load. Results and reports wait for their tab: until it shows, nobody has told
 * them of the year.
 */
export const RELOADS = {
  yearShown: ['status', 'configuration', 'results', 'reports'],
  /** Well or not. */
  calculationEnded: ['results', 'reports'],
  globalCalculationSucceeded: ['results'],
  /** Starred, renamed or deleted. */
  reportChanged: ['reports'],
} as const;

type Trigger = keyof typeof RELOADS;
export type YearData = (typeof RELOADS)[Trigger][number];

/** Those that a kind of data has to follow. */
type TriggersOf<Kind extends YearData> = {
  [Each in Trigger]: Kind extends (typeof RELOADS)[Each][number] ? Each : never;
}[Trigger];

/**
 * The years to load, for `injectYearRecord`. The compiler asks for each trigger of the table, and for no other. Null
 * stands for a trigger that comes before any year was shown.
 */
export function reloadsOf<Kind extends YearData>(
  triggers: Record<TriggersOf<Kind> | 'refreshedByUser', Observable<number | null>>,
): Observable<number> {
  return merge(...Object.values<Observable<number | null>>(triggers)).pipe(filter(year => year !== null));
}
