const FOCUSABLE =
  'a[href], button:not(:disabled), input:not(:disabled), textarea:not(:disabled), [tabindex]:not([tabindex="-1"])';

/** Moves the focus to the first element that takes it, and tells whether there is one. */
export function focusFirstIn(container: Element): boolean {
  const first = container.querySelector<HTMLElement>(FOCUSABLE);
  first?.focus({ preventScroll: true });
  return !!first;
}
