/*
 * Renders the card, its header and its footer one at a time in TestBed and compares the classes on
 * the host element with a full list. The helper turns a component and its inputs into one string,
 * and the table supplies the cases. As whole lists are compared, an extra class fails a row just
 * as a missing one does.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { sortedClasses } from '@design-system/tokens/sorted-classes';
import { DsComponentColor, DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { DsCardFooterComponent } from './card-footer.component';
import { DsCardHeaderComponent } from './card-header.component';
import { DsCardComponent } from './card.component';

/**
 * Inputs are set before the first detectChanges, so the host binding starts out with the row's
 * values. Their names are plain strings, which the compiler does not check against the component.
 */
function classesOf(component: Type<unknown>, inputs: Record<string, unknown>): string {
  const fixture = TestBed.createComponent(component);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  return sortedClasses(fixture.nativeElement as Element);
}

describe('ds-card and its sections', () => {
  const frame = 'flex flex-col text-qy-text-first border border-solid border-qy-border-outer';
  const footer = 'border-t border-solid border-qy-border-outer text-qy-text-first';

  // Grey has no entry in the card's colour table, so its row expects no background class. The
  // footer given Large keeps the token's own value, large, beside the p-8 looked up for it.
  it.each([
    [DsCardComponent, {}, `shadow-sm rounded-lg w-full ${frame} bg-qy-card-background`],
    [
      DsCardComponent,
      {
        color: DsComponentColor.Grey,
        corners: DsComponentCorner.Circle,
        hasBorder: false,
        hasFullWidth: false,
        hasFullHeight: true,
        shadowRawCssClasses: '',
        paddingClass: 'p-0',
        rawCssClasses: 'own',
      },
      `own circle ${frame} h-full p-0 border-none`,
    ],
    [
      DsCardHeaderComponent,
      { hasBorder: false, wrapOnMobile: true, paddingClass: null },
      'phablet:items-center phablet:flex-row flex w-full justify-between items-start gap-4 flex-col text-qy-text-first',
    ],
    [
      DsCardFooterComponent,
      { paddingClass: DsComponentSize.Large },
      `flex justify-end gap-2 w-full ${footer} large p-8`,
    ],
    [DsCardFooterComponent, { paddingClass: 'p-0', isFlexLayout: false }, `${footer} p-0`],
  ])('%o with %o has the classes %s', (component, inputs, expected) => {
    expect(classesOf(component, inputs)).toBe(sortedClasses(expected));
  });
});
