/**
 * What moves with the finger itself: a chart, a range slider, the controls of a video. Such an element carries the
 * attribute `data-owns-touch`.
 */
const touchOwners = '[data-owns-touch], video[controls]';

/**
 * Whether the touched element keeps the touch for itself. The gestures of what surrounds it, a turn of the slide or a
 * pull to refresh, ask this when a touch starts.
 */
export function isTouchOwned({ target }: Event): boolean {
  return target instanceof Element && target.closest(touchOwners) !== null;
}
