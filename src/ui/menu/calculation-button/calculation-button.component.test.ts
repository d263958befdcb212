/*
 * Checks the calculation button by its rendered text and icon, with signals in the place of an
 * owner. After a change to a signal a test has to call `update` before it reads the page again.
 */
import { inputBinding, outputBinding, signal, twoWayBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { CalculationButtonComponent } from './calculation-button.component';

function render(windowWidth: number, date?: Date) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', {
    'calculation.buttonTitle': 'Recalculate {{date}}',
    'calculation.processing': 'Calculating',
  });
  translate.use('en');
  const loading = signal(false);
  const status = signal(CalculationStatus.EMPTY);
  // Returns what `loading` holds at the moment of the call, so that the recorded results tell
  // whether it was set before the event.
  const onCalculate = vi.fn(() => loading());
  const fixture = TestBed.createComponent(CalculationButtonComponent, {
    bindings: [
      inputBinding('windowWidth', () => windowWidth),
      inputBinding('status', status),
      inputBinding('lastSuccessfulCalculationDate', () => date),
      twoWayBinding('loading', loading),
      outputBinding('calculate', onCalculate),
    ],
  });
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  return {
    loading,
    status,
    onCalculate,
    element,
    text: () => element.textContent.trim(),
    // Looked up anew at each call, since the button leaves the page while a calculation runs.
    button: () => element.querySelector('button'),
    update: () => fixture.detectChanges(),
  };
}

describe('CalculationButtonComponent', () => {
  const date = new Date('2025-03-14T23:30:00Z');

  it('writes the last calculation in the time zone of the user', () => {
    const { text, update } = render(1200, date);
    expect(text()).toBe('Recalculate 14.03.2025 23:30');
    // Berlin is one hour ahead of UTC in mid-March, so 23:30 becomes 00:30 of the next day. The
    // date input stays the same: the text can follow only because the computed date depends on the
    // time zone too.
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(null, 'Europe/Berlin');
    update();
    expect(text()).toBe('Recalculate 15.03.2025 00:30');
  });

  it('shows the icon alone on narrower windows, and keeps its name', () => {
    // One pixel below the 1200 of the test above; together they pin the limit from both sides.
    const { text, button } = render(1199, date);
    expect([text(), button()!.ariaLabel]).toEqual(['', 'Recalculate 14.03.2025 23:30']);
  });

  it('runs from the tap until its owner says that it ended', () => {
    const { loading, onCalculate, button, text, update } = render(1200);
    // Without a date the placeholder leaves nothing behind but a blank, which `text` trims.
    expect(text()).toBe('Recalculate');
    button()!.click();
    update();
    // The value true proves the order: `loading` was already set when the owner heard the event.
    expect(onCalculate.mock.results).toEqual([{ type: 'return', value: true }]);
    expect([button(), text()]).toEqual([null, 'Calculating']);
    loading.set(false);
    update();
    expect(button()).not.toBeNull();
  });

  it('warns only after a failed calculation', () => {
    const { status, element, update } = render(0);
    const icon = () => element.querySelector('ds-icon svg')!.innerHTML;
    // The status starts as EMPTY, so this is the ordinary icon that the others are compared with.
    const refresh = icon();
    // The filter sets each status in turn as it goes, so a status added later is checked as well.
    const looks = Object.values(CalculationStatus).filter(value => {
      status.set(value);
      update();
      return icon() !== refresh;
    });
    expect(looks).toEqual([CalculationStatus.ERROR]);
  });
});
