interface Point {
  x: number;
  y: number;
}

const BOX_HEIGHT = 80;
const GAP = 15;

const clamp = (value: number, highest: number): number => Math.max(0, Math.min(value, highest));

/**
 * Top left corner of the box that names a point's value: to the left of the pointer, above the point where there is
 * room, and always over the chart.
 */
export function placeValueBox(
  point: Point,
  pointerOffset: number,
  chart: { clientWidth: number; clientHeight: number },
): { left: number; top: number } {
  const above = point.y - BOX_HEIGHT - GAP;
  return {
    left: clamp(point.x - pointerOffset, chart.clientWidth - 100),
    top: above > 0 ? above : clamp(point.y + GAP, chart.clientHeight - BOX_HEIGHT - 35),
  };
}
