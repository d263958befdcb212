import { By } from '@angular/platform-browser';
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import type { UnrealizedTranche } from '@data/tax/optimization/unrealized';
import { provideTranslateService } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { NEVER } from 'rxjs';
import { down, openUnrealizedPage } from '../unrealized.fixture';
import { UnrealizedTrancheItemComponent } from './unrealized-tranche-item.component';

type Page = Awaited<ReturnType<typeof openUnrealizedPage>>;

const INTEGRATIONS = '/tax-optimization/integrations';
const TRANCHES = '/tranches';
const figures = { balance: 1, costBase: 100, marketValue: 150, gainLoss: 50 };
const taxCategory = { key: 'short', title: 'Short-term', shortTitle: 'Short' };

const pageOf = (data: object[], page: number, total: number) => ({
  data,
  meta: { page, pageSize: 2, total },
});

/** Each has two tranches. */
const integrationsAnswer = (ids: number[], { page = 1, total = ids.length } = {}) =>
  pageOf(
    ids.map(integrationId => ({
      ...figures,
      integration: { integrationId, name: `Wallet ${integrationId}`, img: { url: '', alttag: '' } },
      totalTranches: 2,
    })),
    page,
    total,
  );

const tranchesAnswer = (ids: string, { page = 1, total = ids.length } = {}) =>
  pageOf(
    Array.from(ids, id => ({ ...figures, id, taxCategory, transactionId: id })),
    page,
    total,
  );

const all = ({ host }: Page, selector: string) => [...host.querySelectorAll<HTMLElement>(selector)];

async function click(page: Page, selector: string, index = 0): Promise<void> {
  all(page, selector)[index]!.click();
  await page.settle();
}

/** Of the first asset, its integrations and their tranches, as they stand below each other. */
const tellBoxes = ({ host }: Page) =>
  Array.from(
    host.querySelector('optimization-unrealized-asset-item')!.querySelectorAll('ds-checkbox'),
    box =>
      `${box.getAttribute('aria-checked')}${box.getAttribute('aria-disabled') === 'true' ? ' locked' : ''}`,
  );

const ITEM = 'optimization-unrealized-integration-item';
const HEADER = 'ui-row-header button[aria-expanded]';

async function openFirstAsset(answers: Parameters<typeof openUnrealizedPage>[1]): Promise<Page> {
  const page = await openUnrealizedPage('/unrealized', answers);
  await click(page, HEADER);
  return page;
}

it('selects tranches and integrations, and locks only what lies below one that was ticked as a whole', async () => {
  const page = await openFirstAsset({
    [INTEGRATIONS]: integrationsAnswer([1, 2]),
    [TRANCHES]: tranchesAnswer('xy'),
  });
  await click(page, `${ITEM} ${HEADER}`);
  // Asset, integration 1 with its tranches x and y, integration 2.
  const steps: [number, string[], number][] = [
    [2, ['mixed', 'mixed', 'true', 'false', 'false'], 1],
    [3, ['mixed', 'true', 'true', 'true', 'false'], 2],
    [2, ['mixed', 'mixed', 'false', 'true', 'false'], 1],
    [1, ['false', 'false', 'false', 'false', 'false'], 0],
    [1, ['mixed', 'true', 'true locked', 'true locked', 'false'], 2],
    [2, ['mixed', 'true', 'true locked', 'true locked', 'false'], 2],
    [4, ['true', 'true', 'true locked', 'true locked', 'true'], 4],
    [1, ['mixed', 'false', 'false', 'false', 'true'], 2],
    [0, ['false', 'false', 'false', 'false', 'false'], 0],
    [0, ['true', 'true locked', 'true locked', 'true locked', 'true locked'], 3],
  ];
  for (const [box, boxes, count] of steps) {
    await click(page, 'optimization-unrealized-asset-item ds-checkbox', box);
    expect([tellBoxes(page), page.simulation.tranchesCount()]).toEqual([boxes, count]);
  }
});

it('goes on with both lists and leaves open what is open, also after a failure', async () => {
  const page = await openFirstAsset({ [INTEGRATIONS]: down(), [TRANCHES]: down() });
  const count = (selector: string) => all(page, selector).length;
  const more = 'reporting-load-more-button button';

  page.answers[INTEGRATIONS] = integrationsAnswer([1, 2], { total: 3 });
  await click(page, 'ui-load-error button');
  expect([count(ITEM), count('ui-load-error'), count(more)]).toEqual([2, 0, 1]);

  await click(page, `${ITEM} ${HEADER}`);
  page.answers[TRANCHES] = tranchesAnswer('xy', { total: 3 });
  await click(page, 'ui-load-error button');
  page.answers[TRANCHES] = down();
  await click(page, `${ITEM} ${more}`);
  expect([count('optimization-unrealized-tranche-item'), count('ui-load-error')]).toEqual([2, 0]);
  page.answers[TRANCHES] = tranchesAnswer('z', { page: 2, total: 3 });
  await click(page, `${ITEM} ${more}`);
  expect([count('optimization-unrealized-tranche-item'), count(`${ITEM} ${more}`)]).toEqual([3, 0]);

  page.answers[INTEGRATIONS] = integrationsAnswer([3], { page: 2, total: 3 });
  await click(page, more);
  expect([count(ITEM), count('optimization-unrealized-tranche-item'), count(more)]).toEqual([3, 3, 0]);
});

it('shows no rows of other tax categories while those of the chosen ones load', async () => {
  const page = await openFirstAsset({ [INTEGRATIONS]: integrationsAnswer([1, 2]) });
  expect(all(page, ITEM)).toHaveLength(2);
  page.page.filterPrefillEvent$.next({ taxCategories: ['short'] });
  await page.settle();
  page.answers[INTEGRATIONS] = NEVER;
  all(page, HEADER)[0]!.click();
  TestBed.tick();
  expect([all(page, ITEM).length, all(page, 'optimization-loading-item').length]).toEqual([0, 1]);
});

it('takes no purchase for selected because as many of another tax category are', async () => {
  const page = await openFirstAsset({
    [INTEGRATIONS]: integrationsAnswer([1]),
    [TRANCHES]: tranchesAnswer('xy'),
  });
  const open = async () => {
    await click(page, HEADER);
    const closed = tellBoxes(page);
    await click(page, `${ITEM} ${HEADER}`);
    return [closed, tellBoxes(page)];
  };
  await click(page, `${ITEM} ${HEADER}`);
  await click(page, `${ITEM} ds-checkbox`, 1);
  await click(page, `${ITEM} ds-checkbox`, 2);
  page.answers[TRANCHES] = tranchesAnswer('vw');
  page.page.filterPrefillEvent$.next({ taxCategories: ['short'] });
  await page.settle();
  expect(await open()).toEqual([
    ['mixed', 'mixed'],
    ['mixed', 'mixed', 'false', 'false'],
  ]);
});

it.each<[string, Partial<UnrealizedTranche>, string[], string | null]>([
  [
    "its time on the user's clock",
    { acquisitionDate: new Date('2024-12-31T23:30:05Z'), costBasisMethod: 'FIFO' },
    ['01.01.2025 00:30:05', 'Short'],
    null,
  ],
  [
    'method and period',
    {
      costBasisMethod: 'FIFO',
      acquisitionTimeStart: new Date('2024-03-01T12:00:00Z'),
      acquisitionTimeEnd: new Date('2024-12-31T23:30:00Z'),
    },
    ['FIFO', 'Short'],
    'costBasisMethod.title FIFO 01.03.2024 - 01.01.2025',
  ],
  [
    'the method, where the period has no end',
    { costBasisMethod: 'FIFO', acquisitionTimeStart: new Date('2024-03-01T12:00:00Z') },
    ['FIFO', 'Short'],
    'costBasisMethod.title FIFO',
  ],
  ['nothing that is unknown', {}, ['Short'], null],
])('tells of a purchase %s', async (_, fields, texts, tooltip) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'Europe/Berlin');
  const fixture = TestBed.createComponent(UnrealizedTrancheItemComponent);
  const inputs = {
    tranche: { ...figures, id: 'x', taxCategory, transactionId: 'x', ...fields },
    integrationId: 1,
    asset: { assetId: 'a', ticker: 'A' },
    isMobile: true,
    itemIndex: 0,
  };
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const name = (fixture.nativeElement as HTMLElement).querySelector('ui-badge')!.parentElement!;
  expect(Array.from(name.children, child => child.textContent.trim())).toEqual(texts);
  const badge = fixture.debugElement.query(By.directive(BadgeComponent));
  expect((badge.componentInstance as BadgeComponent).labelTooltipText() ?? null).toBe(tooltip);
});
