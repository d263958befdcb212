/** In px: so much room is left around what was covered. */
const GAP = 8;
/** In px: elements of these heights are small marks with a tap area, of which as much may be covered. */
const TAP_AREA = { least: 40, most: 48 };
/** Bars lie below each other: the filters of a list under the menu. */
const MOST_BARS = 3;

/** Scrolls an element out from under the bars that stay on the screen: the browser only brings it into the window. */
export function uncover(focused: Element): void {
  // What stands inside a canvas has no place of its own, for which browsers leave the chart.
  const canvas = focused.closest('canvas');
  canvas?.scrollIntoView({ block: 'nearest' });
  const element = canvas ?? focused;
  for (let bars = 0; bars < MOST_BARS; bars++) {
    const { top, bottom, height } = element.getBoundingClientRect();
    const edge = height >= TAP_AREA.least && height <= TAP_AREA.most ? GAP : 1;
    const covers = [findBar(element, top + edge), findBar(element, bottom - edge)].filter(
      bar => bar !== null,
    );
    const upper = covers.find(bar => bar.top < window.innerHeight / 2);
    const [lower] = covers;
    // A high row shows from its beginning.
    if (upper) window.scrollBy(0, top - upper.bottom - GAP);
    else if (lower) window.scrollBy(0, Math.min(bottom - lower.top + GAP, top));
    else return;
  }
}

/** The bar that lies above an element at this height of the window. */
function findBar(element: Element, y: number): DOMRect | null {
  const { left, width } = element.getBoundingClientRect();
  let cover = document.elementFromPoint(left + width / 2, y);
  while (cover && !cover.contains(element)) {
    if (/fixed|sticky/.test(getComputedStyle(cover).position)) return cover.getBoundingClientRect();
    cover = cover.parentElement;
  }
  return null;
}
