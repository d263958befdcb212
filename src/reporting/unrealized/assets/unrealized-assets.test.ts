import { UnrealizedSort } from '@data/tax/optimization/unrealized';
import { assetsAnswer, openUnrealizedPage, taxAsset } from '../unrealized.fixture';

type Page = Awaited<ReturnType<typeof openUnrealizedPage>>;

const getAll = ({ host }: Page) =>
  host.querySelector<HTMLElement>('optimization-unrealized-filter-bar > ds-checkbox')!;
const getRows = ({ host }: Page) => [
  ...host.querySelectorAll<HTMLElement>('optimization-unrealized-asset-item ds-checkbox'),
];

/** "!" marks what is locked. */
async function tell(page: Page): Promise<string> {
  await page.settle();
  return [getAll(page), ...getRows(page)]
    .map(box => `${box.ariaChecked}${box.ariaDisabled === 'true' ? '!' : ''}`)
    .join(' ');
}

it('lets the only asset of a simulated sale be taken off by itself, and with the box of the whole list', async () => {
  const page = await openUnrealizedPage();
  getRows(page)[0]!.click();
  expect(await tell(page)).toBe('mixed true false false');
  page.answers['/tax-optimization/assets'] = assetsAnswer('A');
  page.simulation.simulateSellEvent$.next();
  expect(await tell(page)).toBe('true true');
  getRows(page)[0]!.click();
  expect(await tell(page)).toBe('false false');
  getAll(page).click();
  expect(await tell(page)).toBe('true true');
  getAll(page).click();
  expect(await tell(page)).toBe('false false');
});

it('forbids marking text only while Shift selects a range', async () => {
  const page = await openUnrealizedPage();
  const isAllowed = (shiftKey: boolean) =>
    getRows(page)[0]!.dispatchEvent(
      new MouseEvent('mousedown', { shiftKey, bubbles: true, cancelable: true }),
    );
  expect([isAllowed(false), isAllowed(true)]).toEqual([true, false]);
});

it('shows what a sale would bring before the sold assets, and goes to the first row of later lists', async () => {
  const page = await openUnrealizedPage();
  const toFirstRow = vi.spyOn(Element.prototype, 'scrollIntoView');
  getRows(page)[0]!.click();
  page.simulation.simulateSellEvent$.next();
  await page.settle();
  expect(window.scrollTo).toHaveBeenCalledWith({ top: 0, behavior: 'smooth' });
  expect(toFirstRow).not.toHaveBeenCalled();
  page.page.sortChangeEvent$.next(UnrealizedSort.GAIN_LOSS_ASC);
  await page.settle();
  expect(toFirstRow).toHaveBeenCalledOnce();
});

it('keeps the filters as they are until the selection is reset', async () => {
  const page = await openUnrealizedPage('/unrealized?performanceType=loss');
  const getFilter = () => page.host.querySelectorAll('ui-filter')[2]!;
  const getClear = () => getFilter().querySelectorAll('button')[1];
  getRows(page)[0]!.click();
  await page.settle();
  expect(getClear()?.disabled).toBe(true);
  page.host.querySelector<HTMLElement>('[aria-label="unrealized.reset"]')!.click();
  await page.settle();
  expect([getFilter().textContent.trim(), page.page.filter()]).toEqual([
    'unrealized.list.filter.performanceType',
    {},
  ]);
});

it('tells the tokens of a collection apart, which share their ticker', async () => {
  const answer = assetsAnswer('AB');
  const data = answer.data.map((row, index) => ({
    ...row,
    asset: { ...taxAsset('LAMPS'), assetId: `${index}`, type: 'nft', name: `Lamps #${index + 1}` },
  }));
  const { host } = await openUnrealizedPage('/unrealized', {
    '/tax-optimization/assets': { ...answer, data },
  });
  const names = [...host.querySelectorAll('optimization-unrealized-asset-item')].map(({ textContent }) =>
    /Lamps\s*#\d/.exec(textContent)?.[0].replace(/\s+/, ' '),
  );
  expect(names).toEqual(['Lamps #1', 'Lamps #2']);
});
