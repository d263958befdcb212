/** Attribute of elements that answer horizontal touches themselves: charts, sliders. */
const MARK = 'data-owns-touch';

/**
 * Whether a touch belongs to the thing it started on, so that gestures of what lies around it (turning a slide,
 * pulling to refresh) leave it alone. A touch keeps its target until it ends, wherever the finger goes.
 */
export function ownsTouch({ target }: Event): boolean {
  return target instanceof Element && target.closest(`[${MARK}], video[controls]`) !== null;
}
