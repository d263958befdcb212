import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { LocalizationService } from '@core/localisation/localization.service';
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

function speak(language: string, deviceLanguage: string): void {
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(language);
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(deviceLanguage);
}

describe('ds-input', () => {
  afterEach(() => void vi.restoreAllMocks());

  it.each([
    ['12.5', 12.5],
    ['-1e3', -1000],
    ['.5', 0.5],
    ['0', 0],
    ['', ''],
  ])('a number field reports %j as %j', (text, reported) => {
    const { type, changes } = render({ type: DsInputTypes.Number, value: 7 });
    type(text);
    expect(changes).toEqual([reported]);
  });

  it.each([
    ['en', '1,500', 1500, '1500'],
    ['en', '0,125', 0.125, '0.125'],
    ['en', ',500', 0.5, '0.500'],
    ['en', '1,234.56', 1234.56, '1234.56'],
    ['en', '1.234,56 EUR', 1234.56, '1234.56'],
    ['en', '1.234', 1.234, '1.234'],
    ['en', '12.345.678', 12345678, '12345678'],
    ['en', '0.123456789012345678', 0.123456789012345678, '0.123456789012345678'],
    ['en', 'Fr. 12.50', 12.5, '12.50'],
    ['en', '1e-8', 1e-8, '0.00000001'],
    ['de', '1.500', 1500, '1500'],
    ['de', '0.5', 0.5, '0,5'],
    ['de', '12.50', 12.5, '12,50'],
    ['de', '1,234', 1.234, '1,234'],
    ['de', '1234.567', 1234.567, '1234,567'],
    ['de', '12,345,678', 12345678, '12345678'],
    // Slips.
    ['en', '12.5,', 12.5, '12.5'],
    ['de', '0..5', 0.5, '0,5'],
    ['en', '1-2', 12, '12'],
  ])('in "%s" an amount field takes %j for %d and shows it as "%s"', (language, text, amount, shown) => {
    speak(language, language);
    const { field, changes, fire } = render({ type: DsInputTypes.Number });
    for (const inputType of ['insertText', 'insertFromPaste']) {
      fire('focus');
      field.value = text;
      field.dispatchEvent(new InputEvent('input', { inputType, data: text }));
      expect(changes.at(-1)).toBe(amount);
      fire('blur');
      expect(field.value).toBe(shown);
    }
  });

  it('takes the mark on the keyboard for the decimal point, and leaves the text alone until the end', () => {
    speak('en', 'de-AT');
    const { field, changes, fire, set } = render({ type: DsInputTypes.Number });
    const enter = (text: string, inputType: string) => {
      field.value = text;
      field.dispatchEvent(new InputEvent('input', { inputType, data: text.at(-1) }));
      set('value', changes.at(-1));
      return [field.value, changes.at(-1)];
    };
    fire('focus');
    expect(enter('1,500', 'insertFromPaste')).toEqual(['1,500', 1500]);
    expect(enter('1,', 'insertText')).toEqual(['1,', 1]);
    expect(enter('1,125', 'insertText')).toEqual(['1,125', 1.125]);
    fire('blur');
    expect(field.value).toBe('1.125');
    // The field means the same after the language was changed.
    speak('de', 'de-AT');
    TestBed.tick();
    expect(field.value).toBe('1,125');
    fire('focus');
    fire('blur');
    expect([field.value, changes.at(-1)]).toEqual(['1,125', 1.125]);
  });

  it('leaves a typed number as it is when its owner feeds the parsed one back', () => {
    const { field, type, set } = render({ type: DsInputTypes.Number });
    type('12.0');
    set('value', 12);
    expect(field.value).toBe('12.0');
    set('value', 13);
    expect(field.value).toBe('13');
  });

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
