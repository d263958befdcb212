import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LocalizationService } from '@core/localisation/localization.service';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { AmountComponent } from './amount.component';
import { SignedAmountComponent } from './signed-amount.component';

function render(component: Type<unknown>, inputs: object) {
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
  const fixture = TestBed.createComponent(component);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  const text = fixture.debugElement.query(By.directive(TooltipDirective));
  return {
    text: (text.nativeElement as HTMLElement).textContent,
    tooltip: text.injector.get(TooltipDirective).tooltip(),
    color: (fixture.nativeElement as HTMLElement).querySelector('ui-amount')?.className,
  };
}

describe('amounts', () => {
  it.each([
    [{ value: 1234.5 }, '1,234.50 €', '1,234.50 €'],
    [{ value: 100, ticker: 'EUR', sign: 'always' }, '+100.00 EUR', '+100.00 EUR'],
    [{ value: -0.5, assetType: 'crypto', ticker: 'BTC', sign: 'always' }, '-0.50 BTC', '-0.50 BTC'],
    [{ value: 0.123456789, assetType: 'crypto', ticker: 'BTC' }, '0.12345679 BTC', '0.123456789 BTC'],
    [{ value: 49721.738, isPrice: true }, '49,721.74 €', '49,721.738 €'],
    [{ value: 0.5234, isPrice: true }, '0.523 €', '0.5234 €'],
    [{ value: 0.0000081, isPrice: true }, '0.0000081 €', '0.0000081 €'],
    [{ value: 0, isPrice: true }, '0.00 €', '0.00 €'],
    [{ value: null }, '', ''],
  ])('writes %j as %s', (inputs, text, tooltip) => {
    expect(render(AmountComponent, inputs)).toMatchObject({ text, tooltip });
  });

  it.each([
    [{ value: -12.345 }, '-12.35 €', '-12.345 €', 'fg-red'],
    [{ value: 12.345, tooltipSign: 'auto' }, '+12.35 €', '12.345 €', 'fg-green'],
    [{ value: 0 }, '+0.00 €', '+0.00 €', 'fg-green'],
    [{ value: -0.004 }, '+0.00 €', '-0.004 €', 'fg-green'],
    [{ value: -0.004, hasNeutralZero: true }, '0.00 €', '-0.004 €', 'fg-blue'],
  ])('writes the change %j as %s', (inputs, text, tooltip, color) => {
    expect(render(SignedAmountComponent, inputs)).toEqual({
      text,
      tooltip,
      color: expect.stringContaining(color),
    });
  });

  it('add the currency once it is known', () => {
    const fixture = TestBed.createComponent(AmountComponent);
    fixture.componentRef.setInput('value', 5);
    const read = () => {
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).textContent;
    };
    expect(read()).toBe('5.00');
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(null, null, { ticker: 'EUR' });
    expect(read()).toBe('5.00 €');
  });
});
