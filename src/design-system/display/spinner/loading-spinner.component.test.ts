/*
 * Steps one spinner through its statuses and checks which glyph is in the DOM.
 */
import { TestBed } from '@angular/core/testing';
import { DsLoadingSpinnerComponent } from './loading-spinner.component';
import { DsSpinnerStatus } from './spinner-status';

it('shows exactly the glyph of its status, and no label box without a label', () => {
  const fixture = TestBed.createComponent(DsLoadingSpinnerComponent);
  const [glyph, label] = (() => {
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).children;
  })();
  // The label's box is hidden by an empty variant, which even a stray space in the template would
  // defeat.
  expect(label!.matches(':empty')).toBe(true);
  const shown = [DsSpinnerStatus.Loading, DsSpinnerStatus.Complete, DsSpinnerStatus.Error].map(status => {
    fixture.componentRef.setInput('status', status);
    fixture.detectChanges();
    // Joining the names exposes leftovers: two glyphs at once would read svgds-icon-check.
    return [...glyph!.children].map(child => child.localName).join();
  });
  expect(shown).toEqual(['svg', 'ds-icon-check', 'ds-icon-x']);
});
