import { Component, signal } from '@angular/core';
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
    expect([asked, onOuterClick.mock.calls.length]).toEqual([[wanted], 1]);
  });

  it.each([
    ['', false, 'text'],
    ['Label', false, 'Label'],
    ['Label', true, 'rich'],
  ])('with the label %j and a rich one: %s it shows %j', (label, isRich, shown) => {
    @Component({
      imports: [DsCheckboxComponent],
      template: `<ds-checkbox [label]="label()">text@if (isRich()) {<b label>rich</b>}</ds-checkbox>`,
    })
    class Page {
      readonly label = signal(label);
      readonly isRich = signal(isRich);
    }
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    expect((fixture.nativeElement as HTMLElement).textContent.trim()).toBe(shown);
  });
});

describe('checkboxBooleanToValue', () => {
  it.each([
    [undefined, INTERMEDIATE, INTERMEDIATE],
    [true, CHECKED, UNCHECKED],
    [false, UNCHECKED, CHECKED],
    [null, UNCHECKED, CHECKED],
  ])('%s', (value, state, invertedState) => {
    const pipe = new CheckboxBooleanToValuePipe();
    expect([pipe.transform(value), pipe.transform(value, { inverted: true })]).toEqual([state, invertedState]);
  });
});
