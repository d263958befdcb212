/*
 * Covers the checkbox and the pipe that turns a boolean into its state. The tests of the checkbox
 * click an inner span, follow both the reported state and whether the click reaches the parent,
 * and check which of three label sources is shown. The test of the pipe runs it plain and inverted
 * over the same values.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { CheckboxBooleanToValuePipe } from './checkbox-boolean-to-value.pipe';
import { DsCheckboxComponent } from './checkbox.component';

const { UNCHECKED, INTERMEDIATE, CHECKED } = DsCheckedState;

describe('ds-checkbox', () => {
  it.each([
    [undefined, UNCHECKED],
    [UNCHECKED, CHECKED],
    [CHECKED, UNCHECKED],
  ])('from %s it asks for %s and keeps the click to itself', (state, wanted) => {
    const fixture = TestBed.createComponent(DsCheckboxComponent);
    // Without a state the input keeps its default, so the first row tests the intermediate state.
    if (state) fixture.componentRef.setInput('state', state);
    fixture.detectChanges();
    const asked: DsCheckedState[] = [];
    fixture.componentInstance.stateChanged.subscribe(next => asked.push(next));
    const host = fixture.nativeElement as HTMLElement;
    const onOuterClick = vi.fn();
    host.parentElement!.addEventListener('click', onOuterClick);
    host.querySelector('span')!.click();
    expect([asked, onOuterClick.mock.calls.length]).toEqual([[wanted], 0]);

    fixture.componentRef.setInput('disabled', true);
    host.querySelector('span')!.click();
    // The disabled checkbox returns before it stops the event, so the parent sees this second
    // click while the list of reported states stays the same. No change detection is needed in
    // between, because the handler reads the input's signal directly.
    expect([asked, onOuterClick.mock.calls.length]).toEqual([[wanted], 1]);
  });

  it('shows the rich label, else the label text, else its content', () => {
    @Component({
      imports: [DsCheckboxComponent],
      template: `
        <ds-checkbox>content</ds-checkbox>
        <ds-checkbox label="label">content</ds-checkbox>
        <ds-checkbox label="label">content<b label>rich</b></ds-checkbox>
      `,
    })
    class Page {}
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    // Content that no slot takes up is not in the DOM, so `textContent` holds only what the user
    // would see.
    const texts = [...(fixture.nativeElement as HTMLElement).children].map(box => box.textContent.trim());
    expect(texts).toEqual(['content', 'label', 'rich']);
  });
});

describe('checkboxBooleanToValue', () => {
  // Only undefined counts as not known, and inverting leaves it intermediate. Null is treated like
  // false.
  it.each([
    [undefined, INTERMEDIATE, INTERMEDIATE],
    [true, CHECKED, UNCHECKED],
    [false, UNCHECKED, CHECKED],
    [null, UNCHECKED, CHECKED],
  ])('%s', (value, state, invertedState) => {
    const pipe = new CheckboxBooleanToValuePipe();
    expect([pipe.transform(value), pipe.transform(value, { inverted: true })]).toEqual([
      state,
      invertedState,
    ]);
  });
});
