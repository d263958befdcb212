/*
 * Renders one row for each case and compares its whole text, so a figure whose name goes missing,
 * comes twice or stands in the wrong place fails the case.
 */
import { TestBed } from '@angular/core/testing';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { UnrealizedRowComponent } from './unrealized-row.component';

/**
 * No translations are provided, so the translate pipe gives back the keys, and the expected texts
 * are made of them.
 */
const KEY = 'unrealizedTaxCategory';

it.each([
  [
    'asset',
    false,
    `tooltip.balance: 4.50 ${KEY}.costBasis: 100.00 ${KEY}.marketValue: 150.00 ${KEY}.gainLoss: +50.00`,
  ],
  ['asset', true, `tooltip.balance: 4.50 ${KEY}.marketValue: 150.00 ${KEY}.gainLoss: +50.00`],
  // Here the names can be seen.
  ['tranche', true, `${KEY}.amount 4.50 BTC ${KEY}.marketValue 150.00 ${KEY}.gainLoss +50.00`],
])('each figure of a row (%s, narrow: %s) is named once', async (level, isMobile, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(UnrealizedRowComponent);
  const inputs = {
    figures: { balance: 4.5, costBase: 100, marketValue: 150, gainLoss: 50 },
    checkboxState: DsCheckedState.UNCHECKED,
    label: 'Bitcoin',
    ticker: 'BTC',
    level,
    isMobile,
  };
  // Inputs are set by name, so each key above must match an input of the component.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  // Rendering must have settled before the text is read.
  await fixture.whenStable();
  expect(readTexts(fixture.nativeElement as HTMLElement)).toBe(expected);
});
