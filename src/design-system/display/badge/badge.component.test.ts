/*
 * Checks that a colour wins over the variant, judging by the background and border classes on the
 * host of a rendered badge.
 */
import { TestBed } from '@angular/core/testing';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { DsBadgeComponent } from './badge.component';

it.each([
  [{ color: DsComponentColor.Yellow, type: DsComponentTypes.Secondary }, ['bg-yellow-light']],
  [{ color: DsComponentColor.Red }, []],
  [{ type: DsComponentTypes.Secondary }, ['bg-qy-border-inner']],
  [{ type: DsComponentTypes.Third, size: DsComponentSize.Small }, []],
])('a colour replaces the look of the variant: %o', (inputs, backgrounds) => {
  const fixture = TestBed.createComponent(DsBadgeComponent);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  const classes = [...(fixture.nativeElement as HTMLElement).classList];
  // The letter b catches bg-, border and background- names alike. Red and Third have no entry in
  // the badge's tables, so nothing may be left; that needs a plain empty array, since
  // arrayContaining with an empty list accepts any array.
  expect(classes.filter(name => name.startsWith('b'))).toEqual(
    backgrounds.length ? expect.arrayContaining(backgrounds) : [],
  );
});
