import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LocalizationService } from '@core/localisation/localization.service';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { provideTranslateService } from '@ngx-translate/core';
import { ReportingNumberComponent } from './number.component';
import { SimulatedPointerComponent } from './simulated-pointer.component';

@Component({
  imports: [ReportingNumberComponent],
  template: `<div role="presentation" (click)="clicks = clicks + 1">
    <reporting-optimization-lockable-number [value]="5" [isClickable]="isClickable()" />
  </div>`,
})
class Row {
  readonly isClickable = signal(false);
  clicks = 0;
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
});

describe('number cell', () => {
  it.each([
    [{ value: 12.345, tooltipPrefixText: 'Gain' }, '+12.35 €', 'Gain +12.345 €'],
    [{ value: 0 }, '0.00 €', '0.00 €'],
    [{ value: 12.345, signDisplayOption: 'auto', hasNumberTooltip: false }, '12.35 €', null],
    [{ value: 3.14159, valueType: 'number', tooltipPrefixText: 'Held' }, '3.14', 'Held 3.14'],
    [{ value: 7, valueType: 'number' }, '7', '7'],
  ])('writes %j as %s', (inputs, text, tooltip) => {
    const fixture = TestBed.createComponent(ReportingNumberComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    const figure = fixture.debugElement.query(By.directive(TooltipDirective));
    expect([
      (figure.nativeElement as HTMLElement).textContent,
      figure.injector.get(TooltipDirective).tooltip(),
    ]).toEqual([text, tooltip]);
  });

  it('keeps taps from the row around it, unless they are meant for the row', () => {
    const fixture = TestBed.createComponent(Row);
    const tap = () => {
      fixture.detectChanges();
      (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('ui-amount')!.click();
      return fixture.componentInstance.clicks;
    };
    expect(tap()).toBe(0);
    fixture.componentInstance.isClickable.set(true);
    expect(tap()).toBe(1);
  });
});

it('shows the simulated value as long as its arrow is in sight', async () => {
  const fixture = TestBed.createComponent(SimulatedPointerComponent);
  const arrow = (fixture.nativeElement as HTMLElement).firstElementChild!;
  const stickyBar = document.createElement('div');
  let atArrow: Element[] = [arrow, document.body];
  Object.assign(document, { elementsFromPoint: () => atArrow });
  const onClick = vi.fn();
  fixture.componentInstance.handleClick.subscribe(onClick);
  fixture.componentRef.setInput('value', 20);
  await fixture.whenStable();
  const badge = document.querySelector<HTMLElement>('.simulated-pointer')!;
  const isShown = () => {
    window.dispatchEvent(new Event('scroll'));
    return !badge.closest('.invisible');
  };
  expect(badge.textContent).toMatch(/optimizableReturn.simulatedReturn:\s*20.00 €/);
  const host = fixture.nativeElement as HTMLElement;
  expect(badge.querySelector('button')!.id).toBe(host.getAttribute('aria-owns'));
  expect(isShown()).toBe(true);
  atArrow = [stickyBar, arrow, document.body];
  expect(isShown()).toBe(false);
  atArrow = [];
  expect(isShown()).toBe(false);
  atArrow = [arrow];
  expect(isShown()).toBe(true);

  fixture.componentRef.setInput('value', 30);
  await fixture.whenStable();
  expect(badge.textContent).toContain('30.00 €');
  badge.querySelector('button')!.click();
  expect(onClick).toHaveBeenCalledOnce();
  fixture.destroy();
  expect(document.querySelector('.simulated-pointer')).toBeNull();
});
