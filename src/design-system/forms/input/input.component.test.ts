import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { DsInputComponent } from './input.component';

function render(inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(DsInputComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const field = element.querySelector('input')!;
  const changes: unknown[] = [];
  fixture.componentInstance.handleChange.subscribe(value => changes.push(value));
  const fire = (event: string, target: Element = field) => {
    const sent = new Event(event, { bubbles: true, cancelable: true });
    target.dispatchEvent(sent);
    fixture.detectChanges();
    return sent;
  };
  return {
    element,
    field,
    changes,
    fire,
    set: (name: string, value: unknown) => {
      fixture.componentRef.setInput(name, value);
      fixture.detectChanges();
    },
    type: (text: string) => ((field.value = text), fire('input')),
    clearIcon: () => element.querySelector('span:has(> ds-icon)'),
  };
}

describe('ds-input', () => {
  it('takes a time to the second', () => {
    const { field, type, changes } = render({ type: DsInputTypes.Time, value: '10:15:00' });
    type('10:15:20');
    expect([field.validity.stepMismatch, changes]).toEqual([false, ['10:15:20']]);
  });

  it('shows the error only once the field was touched, the hint before', () => {
    const { element, field, fire } = render({ error: 'Too short', hint: 'Any text' });
    const line = () => element.querySelector('p')!.textContent.trim();
    expect(line()).toBe('Any text');
    fire('focus');
    fire('blur');
    expect(line()).toBe('Too short');
    expect(field.getAttribute('aria-invalid')).toBe('true');
  });

  it('shows the label inside while empty and above it otherwise', () => {
    const { element, field, fire, set } = render({ label: 'Name', placeholder: 'Main' });
    const label = () => element.querySelector('.floating-label')?.textContent.trim();
    expect([label(), field.placeholder]).toEqual([undefined, 'Name']);
    fire('focus');
    expect([label(), field.placeholder]).toEqual(['Name', 'Main']);
    fire('blur');
    set('value', 0);
    expect(label()).toBe('Name');
  });

  it('clears on the press, and only what can be cleared', () => {
    const { field, changes, fire, clearIcon, set } = render({ value: 'text' });
    expect(fire('mousedown', clearIcon()!).defaultPrevented).toBe(true);
    expect([field.value, changes, clearIcon()]).toEqual(['', [''], null]);
    set('value', 'text');
    set('disabled', true);
    expect(clearIcon()).toBeNull();
  });

  it('names the button behind the field, by its tooltip if need be', () => {
    const { element, set } = render({ postfixIcon: DsIconType.EYE, postfixIconTooltip: 'Details' });
    const name = () => element.querySelector('button')!.getAttribute('aria-label');
    expect(name()).toBe('Details');
    set('postfixIconLabel', 'Show password');
    expect(name()).toBe('Show password');
  });

  it('serves a form', () => {
    @Component({
      imports: [DsInputComponent, ReactiveFormsModule],
      template: `<ds-input [formControl]="control" />`,
    })
    class Page {
      readonly control = new FormControl('first');
    }
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const { control } = fixture.componentInstance;
    const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    expect(field.value).toBe('first');

    field.value = 'second';
    field.dispatchEvent(new Event('input'));
    expect([control.value, control.touched]).toEqual(['second', false]);
    field.dispatchEvent(new Event('blur'));
    expect(control.touched).toBe(true);

    control.reset();
    control.disable();
    fixture.detectChanges();
    expect([field.value, field.disabled]).toEqual(['', true]);
  });
});
