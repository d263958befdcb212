import { TestBed } from '@angular/core/testing';
import { GlobalStore } from '@data/store/global-store';
import { UnrealizedSort } from '@data/tax/optimization/unrealized';
import { Subject } from 'rxjs';
import { assetsAnswer, down, openUnrealizedPage, taxAsset } from '../unrealized.fixture';

type Page = Awaited<ReturnType<typeof openUnrealizedPage>>;

const PATH = '/tax-optimization/assets';

const tickersOf = ({ assets }: Page) =>
  assets
    .assets()
    .data.map(({ asset }) => asset.ticker)
    .join('');

const pagesAsked = ({ takeAsked }: Page) =>
  takeAsked()
    .filter(({ path }) => path === PATH)
    .map(({ body }) => (body as { pagination: { page: number } }).pagination.page);

it('goes on by itself while the page has room, and asks for what is missing after a failure', async () => {
  const page = await openUnrealizedPage('/unrealized', { [PATH]: down() });
  expect(page.host.querySelector('ui-load-error')).not.toBeNull();
  pagesAsked(page);

  const first$ = new Subject<object>();
  page.answers[PATH] = first$;
  page.assets.loadNextAssetsPageEvent$.next();
  page.assets.loadNextAssetsPageEvent$.next();
  page.answers[PATH] = down();
  first$.next(assetsAnswer('AB', { totalPages: 2 }));
  first$.complete();
  await page.settle();
  expect([tickersOf(page), pagesAsked(page)]).toEqual(['AB', [1, 2]]);
  expect(page.host.querySelector('optimization-loading-item')).toBeNull();

  page.answers[PATH] = assetsAnswer('CD', { page: 2, totalPages: 2 });
  page.host.querySelector<HTMLElement>('ui-load-error button')!.click();
  page.assets.loadNextAssetsPageEvent$.next();
  await page.settle();
  expect([tickersOf(page), pagesAsked(page)]).toEqual(['ABCD', [2]]);
});

it('selects a range with Shift, and locks the rows when everything is selected', async () => {
  const page = await openUnrealizedPage();
  const boxes = () => [...page.host.querySelectorAll<HTMLElement>('optimization-row ds-checkbox')];
  const tell = async () => {
    await page.settle();
    return boxes().map(box => box.getAttribute('aria-checked'));
  };
  const shiftClick = (index: number) =>
    boxes()[index]!.dispatchEvent(new MouseEvent('click', { shiftKey: true, bubbles: true }));
  boxes()[1]!.click();
  expect(await tell()).toEqual(['false', 'true', 'false']);
  shiftClick(2);
  expect([await tell(), page.simulation.tranchesCount()]).toEqual([['false', 'true', 'true'], 6]);
  shiftClick(0);
  expect([await tell(), page.simulation.tranchesCount()]).toEqual([['true', 'true', 'true'], 9]);
  const tellLocks = () => boxes().map(box => box.getAttribute('aria-disabled'));
  expect(tellLocks()).toEqual(['false', 'false', 'false']);
  page.assets.selectAllEvent$.next({ isSelected: true });
  await page.settle();
  expect(tellLocks()).toEqual(['true', 'true', 'true']);
  // Nor does the tap open the card.
  boxes()[0]!.click();
  expect([await tell(), page.simulation.tranchesCount()]).toEqual([['true', 'true', 'true'], 9]);
  expect(page.host.querySelector('[aria-expanded="true"]')).toBeNull();
});

it('takes a range from where the row clicked last stands now, and only one row when that is gone', async () => {
  const page = await openUnrealizedPage();
  const select = async (ticker: string, tickers: string) => {
    page.answers[PATH] = assetsAnswer(tickers);
    page.page.sortChangeEvent$.next(UnrealizedSort.GAIN_LOSS_ASC);
    await page.settle();
    const box = page.host.querySelectorAll('optimization-row ds-checkbox')[tickers.indexOf(ticker)]!;
    box.dispatchEvent(new MouseEvent('click', { shiftKey: true, bubbles: true }));
    return Array.from(page.simulation.quickOptimizerAssets().assets!.values(), ({ assetId }) => assetId);
  };
  expect(await select('C', 'CAB')).toEqual(['c']);
  expect(await select('B', 'ABC')).toEqual(['c', 'b']);
  expect(await select('D', 'ACD')).toEqual(['c', 'b', 'd']);
});

it('loads the integrations of an asset each time it opens, and closes the cards when the list changes', async () => {
  const page = await openUnrealizedPage();
  const isOpen = async () => {
    await page.settle();
    return !!page.host.querySelector('[aria-expanded="true"]');
  };
  const open = () => page.host.querySelector<HTMLElement>('ui-row-header button')!.click();
  page.page.filterChangeEvent$.next({ taxCategories: ['short'] });
  await page.settle();
  page.takeAsked();
  open();
  expect(await isOpen()).toBe(true);
  expect(page.takeAsked()).toEqual([
    {
      path: '/tax-optimization/integrations',
      body: {
        pagination: { page: 1, pageSize: 10, sortKey: 'gainLoss', sortDir: 'DESC' },
        assetId: 'a',
        basketId: 65,
        filter: { taxCategories: ['short'] },
      },
    },
  ]);
  page.page.filterPrefillEvent$.next({ taxCategories: ['short'] });
  expect(await isOpen()).toBe(false);
});

it('offers nothing that was held before a calculation when what is left can not be loaded', async () => {
  const page = await openUnrealizedPage();
  const opened = { assetId: 'a', basketId: 65, integrationId: 1 };
  page.assets.initialIntegrationsLoadEvent$.next(opened);
  page.assets.initialLoadUnrealizedTaxCategoriesEvent$.next(opened);
  page.answers[PATH] = down();
  const tell = async () => {
    await page.settle();
    const held = [page.assets.integrations(), page.assets.unrealizedTranches()].map(Object.keys);
    return [tickersOf(page), ...held.map(({ length }) => length)];
  };
  expect(await tell()).toEqual(['ABC', 1, 1]);
  TestBed.inject(GlobalStore).calculationFinishedSuccessfullyEvent$.next();
  expect(await tell()).toEqual(['', 0, 0]);
  expect(page.host.querySelector('ui-load-error')).not.toBeNull();
});

it('asks with the next list again for options that failed', async () => {
  const page = await openUnrealizedPage('/unrealized', { '/taxCategories': down() });
  const asked = () => page.takeAsked().map(({ path }) => path);
  asked();
  page.page.filterChangeEvent$.next({ performanceType: ['gain'] });
  await page.settle();
  expect(asked().sort()).toEqual(['/tax-optimization/assets', '/taxCategories']);
});

it('filters by nothing that the filters do not offer', async () => {
  const page = await openUnrealizedPage(
    '/unrealized?asset=basket_65&asset=asset_sold&taxCategories=abolished&performanceType=gain',
    {
      '/tax-optimization/user-assets': { assets: [taxAsset('A')] },
      '/taxCategories': { taxCategories: [{ key: 'short', title: 'Short-term', shortTitle: 'Short' }] },
    },
  );
  expect(page.page.filter()).toEqual({ asset: ['basket_65'], performanceType: ['gain'] });
  expect(page.address()).toContain('?asset=basket_65&performanceType=gain&');
});
