import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { QuickOptimizerMode } from '@data/tax/optimization/quick-optimizer-selection';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { of } from 'rxjs';
import { QUICK_OPTIMIZER_ITEMS } from './quick-optimizer-items';
import { QuickOptimizerComponent } from './quick-optimizer.component';

const LOSSES = 'quickOptimizer.maximumLosses';
const TAX_FREE = 'quickOptimizer.taxFree';
const EVERYTHING = 'quickOptimizer.everything';

function render(width: number, inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: BreakpointService, useValue: { windowWidth$: of(width) } },
    ],
  });
  const fixture = TestBed.createComponent(QuickOptimizerComponent);
  Object.entries({ items: QUICK_OPTIMIZER_ITEMS, ...inputs }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  const chosen: QuickOptimizerMode[] = [];
  fixture.componentInstance.selectItem.subscribe(mode => chosen.push(mode));
  fixture.detectChanges();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  button.click();
  fixture.detectChanges();
  TestBed.tick();
  const rows = [...document.querySelectorAll<HTMLElement>('.cdk-overlay-container li button')];
  return {
    label: button.textContent.trim(),
    rows,
    modes: rows.map(row => readTexts(row).split(' ')[0]),
    isSheet: !!document.querySelector('ui-options-modal'),
    chosen,
  };
}

describe('quick optimizer', () => {
  it.each([
    [768, 'DE', [LOSSES, TAX_FREE, EVERYTHING], true],
    [769, null, [LOSSES, TAX_FREE, EVERYTHING], false],
    [769, 'GB', [LOSSES, EVERYTHING], false],
    [390, 'gb', [LOSSES, EVERYTHING], true],
  ])('%i px, country %s: offers %j', (width, userCountry, expected, isExpectedSheet) => {
    const { modes, isSheet, rows, chosen } = render(width, { userCountry });
    expect([modes, isSheet]).toEqual([expected, isExpectedSheet]);
    rows.at(-1)!.click();
    expect(chosen).toEqual([QuickOptimizerMode.EVERYTHING]);
  });

  it('names the mode in force, which can be chosen again', () => {
    const value = QuickOptimizerMode.MAXIMUM_LOSSES;
    const { label, rows, chosen } = render(1280, { value });
    rows[0]!.click();
    expect([label, chosen]).toEqual([LOSSES, [value]]);
  });

  it.each([390, 1280])('opens nothing while it is disabled (%i px)', width => {
    const { label, rows } = render(width, { disabled: true });
    expect([label, rows]).toEqual(['quickOptimizer.buttonLabel', []]);
  });
});
