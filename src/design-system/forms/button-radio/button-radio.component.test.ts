/*
 * Follows one instance from its first value through two clicks on the same button to a new value.
 * The bound value stays at the first option during the clicks, which shows that the component
 * holds the choice itself.
 */
import { TestBed } from '@angular/core/testing';
import { DsButtonRadioComponent } from './button-radio.component';

it('ds-button-radio keeps its own choice until another id comes in', () => {
  const fixture = TestBed.createComponent(DsButtonRadioComponent);
  const options = ['1D', '1W', '1M'].map(label => ({ id: label, label }));
  fixture.componentRef.setInput('options', options);
  fixture.componentRef.setInput('value', options[0]);
  fixture.detectChanges();
  const reported: string[] = [];
  fixture.componentInstance.selectionChange.subscribe(({ id }) => reported.push(String(id)));
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  // Runs change detection first, since `aria-pressed` changes only when the template is rendered
  // again.
  const pressed = () => {
    fixture.detectChanges();
    return buttons.filter(button => button.ariaPressed === 'true').map(button => button.textContent.trim());
  };
  expect(pressed()).toEqual(['1D']);
  buttons[1]!.click();
  // This click leaves the choice as it is and yet is reported a second time.
  buttons[1]!.click();
  expect([pressed(), reported]).toEqual([['1W'], ['1W', '1W']]);
  fixture.componentRef.setInput('value', options[2]);
  expect(pressed()).toEqual(['1M']);
});
