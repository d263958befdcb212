import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import { AmountDirective } from './amount.directive';
import { DsInputComponent } from './input.component';

@Component({
  imports: [AmountDirective, DsInputComponent],
  template: `<ds-input amount [value]="value()" (handleChange)="changes.push($event)" />`,
})
class PageComponent {
  readonly value = signal<string | number>('');
  readonly changes: (string | number)[] = [];
}

function open(language: string, device: { language?: string; userAgent?: string } = {}) {
  speak(language);
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(device.language ?? language);
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(device.userAgent ?? 'Macintosh');
  const fixture = TestBed.createComponent(PageComponent);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  const { changes, value } = fixture.componentInstance;
  const fire = (event: Event) => {
    field.dispatchEvent(event);
    fixture.detectChanges();
  };
  const enter = (data: string, inputType: string) => {
    fire(new InputEvent('beforeinput', { inputType, data, bubbles: true }));
    const { selectionStart, selectionEnd } = field;
    field.setRangeText(data, selectionStart!, selectionEnd!, 'end');
    fire(new InputEvent('input', { inputType, data, bubbles: true }));
  };
  fire(new Event('focus'));
  return {
    field,
    changes,
    show: (shown: string | number) => {
      value.set(shown);
      fixture.detectChanges();
    },
    /** One key after the other. */
    type: (text: string, code?: string) => {
      for (const key of text) {
        fire(new KeyboardEvent('keydown', { key, ...(code && { code }), bubbles: true }));
        enter(key, 'insertText');
      }
      return changes.at(-1);
    },
    paste: (text: string) => {
      enter(text, 'insertFromPaste');
      return changes.at(-1);
    },
    fillIn: (text: string) => {
      field.value = text;
      fire(new Event('input', { bubbles: true }));
      return changes.at(-1);
    },
    leave: () => {
      fire(new Event('blur'));
      const shown = field.value;
      fire(new Event('focus'));
      return shown;
    },
  };
}

const speak = (language: string) =>
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(language);

describe('amount', () => {
  afterEach(() => void vi.restoreAllMocks());

  it.each([
    ['en', '12.5', 12.5, '12.5'],
    ['en', '-1e3', -1000, '-1000'],
    ['en', '.5', 0.5, '0.5'],
    ['en', '0', 0, '0'],
    ['en', '1,500', 1500, '1500'],
    ['en', '0,125', 0.125, '0.125'],
    ['en', ',500', 0.5, '0.500'],
    ['en', '1,234.56', 1234.56, '1234.56'],
    ['en', '1.234,56 EUR', 1234.56, '1234.56'],
    ['en', '1.234', 1.234, '1.2340'],
    ['en', '12.345.678', 12345678, '12345678'],
    ['en', '0.123456789012345678', 0.123456789012345678, '0.123456789012345678'],
    ['en', 'Fr. 12.50', 12.5, '12.50'],
    ['en', '1e-8', 1e-8, '0.00000001'],
    ['en', '12e', 12, '12'],
    ['de', '1.500', 1500, '1500'],
    ['de', '0.5', 0.5, '0,5'],
    ['de', '12.50', 12.5, '12,50'],
    ['de', '1,234', 1.234, '1,2340'],
    ['de', '1234.567', 1234.567, '1234,567'],
    ['de', '12,345,678', 12345678, '12345678'],
    // Slips.
    ['en', '12.5,', 12.5, '12.5'],
    ['de', '0..5', 0.5, '0,5'],
  ])('in "%s" %j counts as %d and is shown as "%s", typed or pasted', (language, text, amount, shown) => {
    const { type, paste, fillIn, leave } = open(language);
    expect([type(text), leave()]).toEqual([amount, shown]);
    fillIn('');
    expect([paste(text), leave()]).toEqual([amount, shown]);
  });

  const iPhone = 'iPhone; CPU iPhone OS 18_5 like Mac OS X';
  const android = 'Linux; Android 15';
  it.each([
    // What "2,375" and "2.375" count for in English, then in German.
    [iPhone, 'en-US', '', [2.375, 2.375, 2.375, 2.375]],
    ['Macintosh', 'en-US', 'NumpadDecimal', [2.375, 2.375, 2.375, 2.375]],
    [android, 'en-US', '', [2375, 2.375, 2.375, 2.375]],
    [android, 'de-DE', '', [2.375, 2.375, 2.375, 2.375]],
    ['Macintosh', 'en-US', '', [2375, 2.375, 2.375, 2375]],
    ['Macintosh', 'de-DE', '', [2.375, 2.375, 2.375, 2375]],
    ['Macintosh', 'de-CH', '', [2375, 2.375, 2.375, 2.375]],
  ])('on "%s" in %s the mark of a key "%s" is what people mean by it', (userAgent, device, code, amounts) => {
    const read = ['en', 'de'].flatMap(language => {
      const { type, fillIn } = open(language, { userAgent, language: device });
      return ['2,375', '2.375'].map(text => {
        fillIn('');
        const typed = type(text, code);
        expect(fillIn(text)).toBe(text.includes(language === 'en' ? ',' : '.') ? 2375 : 2.375);
        return typed;
      });
    });
    expect(read).toEqual(amounts);
  });

  it.each([
    ['12.5 1INCH', 12.5],
    ['0.5 BTC ($1,234.56)', 0.5],
    ['5\t123456', 5],
    ['5\n123', 5],
    ['12 3456', 12],
    ['1 234\u00a0567,89 €', 1234567.89],
    ["CHF 1'234.50", 1234.5],
    ['Fr.12.50', 12.5],
    ['-$105.33', -105.33],
  ])('of %j only the first number is pasted', (text, amount) => {
    expect(open('en').paste(text)).toBe(amount);
  });

  it('cuts nothing but what was pasted', () => {
    const { field, type, paste } = open('en');
    type('1234');
    field.setSelectionRange(2, 2);
    expect([type(' -x'), field.value, field.selectionEnd]).toEqual([1234, '1234', 2]);
    expect([paste('5 BTC'), field.value, field.selectionEnd]).toEqual([12534, '12534', 3]);
  });

  it('takes the digits of an exponent one after the other, and counts without it until then', () => {
    const { type } = open('en');
    expect(['1', 'e', '-', '7'].map(key => type(key))).toEqual([1, 1, 1, 1e-7]);
  });

  it('means the same after the language was changed', () => {
    const { field, changes, type, leave } = open('en', { language: 'de-AT' });
    type('0,125');
    expect(leave()).toBe('0.125');
    speak('de');
    expect([leave(), field.value, changes.at(-1)]).toEqual(['0,125', '0,125', 0.125]);
  });

  it('leaves a typed number as it is when its owner feeds the parsed one back', () => {
    const { field, type, show } = open('en');
    type('12.0');
    show(12);
    expect(field.value).toBe('12.0');
    show(13);
    expect(field.value).toBe('13');
  });
});
