/*
 * Checks the two things the bar derives from its numbers: the widths of the filled part and the
 * track, and which of their ends are rounded. Both tables render the real template and read the
 * resulting elements.
 */
import { TestBed } from '@angular/core/testing';
import { DsComponentColor, DsComponentCorner } from '@design-system/tokens/tokens';
import { DsProgressBarComponent } from './progress-bar.component';

function render(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(DsProgressBarComponent);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  // The selector yields the children of the flex row in template order, filled part first.
  const [bar, track] = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.flex > div');
  return { bar: bar!, track: track! };
}

describe('ds-progress-bar', () => {
  // The rows sit around the limits: 5 of 200 is 2.5 and is raised to 3, 98 is lowered to 97, and a
  // max of 0 gives 0 for any row.
  it.each([
    [-5, 100, 0],
    [0, 100, 0],
    [1, 100, 3],
    [3, 100, 3],
    [50.5, 100, 50.5],
    [98, 100, 97],
    [99.9, 100, 97],
    [100, 100, 100],
    [150, 100, 100],
    [5, 200, 3],
    [0, 0, 0],
    [5, 0, 0],
  ])('draws %d of %d as %d per cent', (current, max, percent) => {
    const { bar, track } = render({ current, max });
    expect([bar.style.width, track.style.width]).toEqual([`${percent}%`, `${100 - percent}%`]);
  });

  // Red has no track colour, so the track's class list holds nothing but its rounding and can be
  // compared exactly.
  it.each([
    [{ current: 100 }, 'rounded', 'rounded-r'],
    [{ current: 50 }, 'rounded-l', 'rounded-r'],
    [{ current: 0, corners: DsComponentCorner.RoundedMd }, 'rounded-l-md', 'rounded-md'],
    [{ current: 0, corners: DsComponentCorner.RoundedLg }, null, null],
  ])('%o rounds only the ends of the whole', (inputs, barEnd, trackEnd) => {
    const { bar, track } = render({ ...inputs, backgroundColor: DsComponentColor.Red });
    expect([...bar.classList]).toEqual(['bg-qy-theme-bg-blue', ...(barEnd ? [barEnd] : [])]);
    expect([...track.classList]).toEqual(trackEnd ? [trackEnd] : []);
  });
});
