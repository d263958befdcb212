/** Where a row of a long list stood in the window. The rows above it may come back with another height. */
export interface RowPlace {
  number: number;
  top: number;
}

export const findRowInView = (): RowPlace | undefined => getRows().find(({ top }) => top >= 0);

/** How far the page has to be scrolled for the row to stand there again. */
export function getScrollTop(place: RowPlace | undefined): number | undefined {
  const row = place && getRows().find(({ number }) => number === place.number);
  return row && window.scrollY + row.top - place.top;
}

function getRows(): RowPlace[] {
  let number = 0;
  return [...document.querySelectorAll<HTMLElement>('ui-row-blocks > *')].map(row => {
    const place = { number, top: row.getBoundingClientRect().top };
    number += Number(row.dataset.rows ?? 1);
    return place;
  });
}
