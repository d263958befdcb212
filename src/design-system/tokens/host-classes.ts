/**
 * Joins the classes of an element in the given order; entries that are absent or empty leave no gap. Nothing is
 * merged: where two classes clash, the style sheet decides.
 */
export function joinClasses(...classes: readonly (string | false | null | undefined)[]): string {
  return classes.filter(Boolean).join(' ');
}
