import { TestBed } from '@angular/core/testing';
import { DsSwitchToggleComponent } from './switch-toggle.component';

it('ds-switch-toggle asks once for the other value, wherever it is clicked, and stays as its owner has it', () => {
  const fixture = TestBed.createComponent(DsSwitchToggleComponent);
  fixture.componentRef.setInput('label', 'News');
  fixture.componentRef.setInput('value', true);
  fixture.detectChanges();
  const asked: boolean[] = [];
  fixture.componentInstance.handleChange.subscribe(value => asked.push(value));
  const host = fixture.nativeElement as HTMLElement;
  // A label passes clicks on its text on to the control inside it.
  const label = document.createElement('label');
  host.replaceWith(label);
  label.append(host);

  const checkbox = host.querySelector('input')!;
  checkbox.click();
  host.querySelector<HTMLElement>(':scope > span:last-child')!.click();
  expect(asked).toEqual([false, false]);
  expect(checkbox.checked).toBe(true);
});
