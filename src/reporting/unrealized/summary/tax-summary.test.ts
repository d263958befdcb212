import { TestBed } from '@angular/core/testing';
import { GlobalStore } from '@data/store/global-store';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import { readTexts } from '@ui/read-texts.fixture';
import { Subject } from 'rxjs';
import { down, openUnrealizedPage, saleAnswer, summaryAnswer, taxAsset } from '../unrealized.fixture';

const category = (key: string, figures: object) => ({
  taxationStatementType: { key, title: `The title of ${key}`, shortTitle: key },
  ...figures,
});
const withReturns = <Answer extends object>(answer: Answer, ...details: object[]) => ({
  ...answer,
  optimizableReturn: { totalReturn: 0, detailsPerTaxCategory: details },
});

const SHORT = { total: 100, unrealizedLosses: -60, unrealizedGains: 400 };
const real = withReturns(summaryAnswer(10), category('short', SHORT), category('long', { total: 0 }));
const simulated = withReturns(
  saleAnswer(10, 'ABCDE'),
  category('short', {
    ...SHORT,
    simulatedReturn: 300,
    soldAssets: { assets: [taxAsset('A'), { ...taxAsset('B'), type: 'nft' }] },
  }),
  category('long', { total: 0, simulatedReturn: 7, soldAssets: { assets: [taxAsset('C')] } }),
);

async function openSummary(width = 1280) {
  vi.stubGlobal('innerWidth', width);
  Object.assign(document, { elementsFromPoint: () => [] });
  const page = await openUnrealizedPage('/unrealized', {
    '/tax-optimization/summary': real,
    '/tax-optimization/simulate-sale': simulated,
  });
  const summary = page.host.querySelector('optimization-tax-summary')!;
  const click = async (text: string, root: Element = summary) => {
    [...root.querySelectorAll('button')].find(button => button.textContent.includes(text))!.click();
    await page.settle();
  };
  const simulate = async () => {
    page.assets.selectAllEvent$.next({ isSelected: true });
    page.simulation.simulateSellEvent$.next();
    await page.settle();
  };
  return { ...page, summary, click, simulate };
}

afterEach(() => vi.unstubAllGlobals());

describe('tax summary', () => {
  it('leads from a figure to the assets that make it up', async () => {
    const { click, page } = await openSummary();
    await click('unrealizedLossesTitle');
    expect(page.filter()).toEqual({ taxCategories: ['short'], performanceType: ['loss'] });
    await click('unrealizedGainsTitle');
    expect(page.filter()).toEqual({ taxCategories: ['short'], performanceType: ['gain'] });
    await click('taxFreeTitle');
    expect(page.filter()).toEqual({ taxCategories: ['short'], performanceType: ['gain'] });
  });

  it('points at the simulated return, which leads to the assets sold in its category', async () => {
    const { simulate, click, page, summary } = await openSummary();
    await simulate();
    const pointers = [...summary.querySelectorAll('reporting-simulated-pointer')];
    expect(pointers.map(pointer => pointer.parentElement!.style.left)).toEqual(['75%', '100%']);
    expect(page.filter()).toEqual({
      asset: ['basket_65', 'basket_66', 'basket_67', 'basket_68', 'basket_69'],
    });
    await click('simulatedReturn', document.querySelector('.cdk-overlay-container')!);
    expect(page.filter()).toEqual({ asset: ['basket_65', 'asset_b'] });
    // Nothing was realized there.
    await click('simulatedTaxFreeReturn', document.querySelector('.cdk-overlay-container')!);
    expect(page.filter()).toEqual({ asset: ['basket_65', 'asset_b'] });
  });

  it('tells what a simulated sale brings, on a phone on a second slide', async () => {
    const { simulate, summary, click, page } = await openSummary(390);
    const readFigures = () =>
      [...summary.querySelectorAll('optimization-simulation-summary-item')].map(item => [
        readTexts(item),
        !!item.querySelector('.text-qy-theme-fg-blue'),
      ]);
    expect(readFigures()).toEqual([
      ['simulationSummary.tranchesSold 0', false],
      ['simulationSummary.assetsSold 0', false],
      ['simulationSummary.salesValue 0.00', false],
      ['simulationSummary.postSalesValue -', false],
    ]);
    await simulate();
    expect(readFigures()).toEqual([
      ['simulationSummary.tranchesSold 3', true],
      ['simulationSummary.assetsSold +2 5', true],
      ['simulationSummary.salesValue 150.00', true],
      ['simulationSummary.postSalesValue 300.00', true],
    ]);
    expect(summary.querySelector('.hidden optimization-simulation-summary')).not.toBeNull();
    const told = summary.querySelector('[role="status"]')!.textContent;
    expect(told).toMatch(
      /salesValue:\s+150.00.\s+The title of short, optimizableReturn.simulatedReturn:\s+300/,
    );
    await click('optimizableReturn.simulatedReturn');
    expect(page.filter()).toEqual({ asset: ['basket_65', 'asset_b'] });
  });

  it('tells screen readers what is selected, and that a reset took it back', async () => {
    const { page, assets, summary, settle } = await openSummary();
    const told = () => summary.querySelector('[role="status"]')!.textContent.trim();
    const texts = [told()];
    assets.selectAllEvent$.next({ isSelected: true });
    await settle();
    texts.push(told());
    page.resetAllEvent$.next();
    await settle();
    const selected = 'simulateSellSnackbar.tranchesSelected';
    expect([...texts, told()]).toEqual(['', selected, selected]);
  });

  it('asks to calculate anew once a transaction has changed, and shows below what a sale would bring', async () => {
    const { answers, summary, simulate, settle } = await openSummary();
    answers['/tax-optimization/summary'] = { ...real, shouldCalculate: true };
    TestBed.inject(GlobalStore).transactionExcludedEvent$.next(['1']);
    await vi.waitFor(async () => {
      await settle();
      expect(readTexts(summary)).toContain('unrealized.table.shouldCalculate');
    });
    await simulate();
    expect(readTexts(summary)).toContain('unrealized.table.shouldCalculate simulationSummary.tranchesSold 3');
    expect(summary.querySelector('ui-tabs, optimization-quick-optimizer')).toBeNull();
  });

  it('keeps figures, and what can be chosen, until newer ones that nobody asked for are there', async () => {
    const { answers, summary, host, takeAsked } = await openUnrealizedPage('/unrealized', {
      '/recalculation/status': down(),
    });
    const store = TestBed.inject(GlobalStore);
    // The date of the last calculation comes after its figures, and is no reason to drop them.
    answers['/recalculation/status'] = { status: 'COMPLETED', lastSuccessfulCalculationDate: '2024-05-01' };
    store.loadCalculationStatusEvent$.next();
    const answer$ = new Subject<object>();
    answers['/tax-optimization/summary'] = answer$;
    takeAsked();
    store.transactionExcludedEvent$.next(['1']);
    await vi.waitFor(() => expect(takeAsked()).toHaveLength(1));
    const tell = () => {
      TestBed.tick();
      const isLocked = host.querySelector<HTMLButtonElement>('optimization-quick-optimizer button')!.disabled;
      return [summary.summary()?.harvestableLosses, summary.loading(), isLocked];
    };
    expect(tell()).toEqual([10, false, false]);
    answer$.error(new Error('Down'));
    expect(tell()).toEqual([10, false, false]);
  });

  it('keeps the places of figures that load, and lets nothing be chosen meanwhile', async () => {
    const { answers, summary, page, settle } = await openSummary();
    const answer$ = new Subject<object>();
    answers['/tax-optimization/summary'] = answer$;
    page.resetAllEvent$.next();
    TestBed.tick();
    expect(summary.querySelectorAll('optimization-optimizable-return-loading-item')).toHaveLength(2);
    expect(summary.querySelector<HTMLButtonElement>('optimization-quick-optimizer button')!.disabled).toBe(
      true,
    );
    answer$.next(real);
    answer$.complete();
    page.tabChangeEvent$.next(SummaryTab.NON_OPTIMIZABLE_RETURN);
    await settle();
    expect(readTexts(summary.querySelector('optimization-non-optimizable-return-tab')!)).toBe('Income 5.00');
  });
});
