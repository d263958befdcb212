import type { Page } from '@playwright/test';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

/** An amount as the English app writes it. */
const euros = (value: number) =>
  `${value.toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} €`;

/** Asks the back end directly, as the person who is signed in on the page. */
async function ask<Answer>(page: Page, method: string, path: string, data?: object): Promise<Answer> {
  const record = await page.evaluate(() => localStorage.getItem('qy-main-app') ?? '');
  const { user } = JSON.parse(record) as { user: { credentials: { accessToken: string } } };
  const headers = { Authorization: `Bearer ${user.credentials.accessToken}` };
  const answer = await page.request.fetch(`/main/v1/${path}`, { method, headers, data });
  return (await answer.json()) as Answer;
}

const getTotal = async (page: Page) =>
  euros((await ask<{ overallByBaseBasket: number }>(page, 'GET', 'balances/overall')).overallByBaseBasket);

/** Pulls the page down with a finger. */
async function pull(page: Page): Promise<void> {
  const { x, y } = (await page.locator('dashboard-chart').boundingBox()) ?? { x: 0, y: 0 };
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', distance?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: distance === undefined ? [] : [{ x, y: y + distance }],
    });
  await touch('touchStart', 0);
  for (const distance of [30, 60, 90]) await touch('touchMove', distance);
  await touch('touchEnd');
}

test.use({ hasTouch: true });

test.beforeEach(({ page }) => signIn(page));

test('shows what everything is worth, and how it came there', async ({ page }) => {
  await page.goto('/dashboard');
  const card = page.locator('dashboard-chart');
  await expect(card.getByText(await getTotal(page))).toBeVisible();
  await expect(card.locator('canvas').first()).toBeVisible();

  const year = page.waitForResponse(/chart\/dashboard\?days=365/);
  await card.getByText('1Y').click();
  const { data } = (await (await year).json()) as { data: { series: { data: { value: number }[] }[] } };
  const values = data.series[0]?.data.map(({ value }) => value) ?? [];
  const change = (values.at(-1) ?? 0) - (values[0] ?? 0);
  await expect(card.getByText(`${change > 0 ? '+' : ''}${euros(change)}`)).toBeVisible();
});

test('the curve stays as wide as it is when its slide comes back', async ({ page }) => {
  await page.goto('/dashboard');
  const chart = page.locator('dashboard-chart ui-chart');
  await expect(chart.locator('canvas').first()).toBeVisible();
  const widths = await chart.evaluateHandle(element => {
    const seen = new Set<string>();
    const note = () => seen.add(element.querySelector<HTMLElement>('[style*=width]')?.style.width ?? '');
    note();
    new MutationObserver(note).observe(element, { subtree: true, attributeFilter: ['style'] });
    return seen;
  });
  for (const slide of ['2 / 3', '1 / 3']) await page.getByRole('button', { name: slide }).click();
  await expect(chart).toBeVisible();
  await page.waitForTimeout(200);
  expect(await widths.evaluate(seen => [...seen])).toHaveLength(1);
});

test('a chosen tab shows from its beginning, and the strip stays under the finger', async ({ page }) => {
  await page.goto('/dashboard');
  await expect(page.locator('dashboard-holdings-table-item').first()).toBeVisible();
  await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight));
  const getTop = async (selector: string) => Math.round((await page.locator(selector).boundingBox())?.y ?? 0);
  const stripTop = await getTop('dashboard-holdings ui-tabs');
  for (const id of ['nft', 'insights', 'holdings']) {
    await page.locator(`#app_${id}`).click();
    await expect(page.locator(`dashboard-${id}-tab`)).toBeVisible();
    expect([await getTop('dashboard-holdings ui-tabs'), await getTop('dashboard-holdings')]).toEqual([
      stripTop,
      stripTop,
    ]);
  }
});

test('the address leads back to the tab that was shown, and the menu to the start', async ({ page }) => {
  await page.goto('/dashboard');
  await page.locator('#app_integrations').click();
  await page.getByText('Kraken', { exact: true }).click();
  await page.locator('dashboard-integrations-tab').getByRole('link', { name: 'Bitcoin' }).click();
  const search = page.locator('dashboard-holdings-tab').getByRole('textbox');
  await expect(search).toHaveValue('Bitcoin');
  await page.goBack();
  await expect(page).toHaveURL(/tabId=integrations/);
  await page.reload();
  await expect(page.locator('dashboard-integrations-tab')).toBeVisible();
  await page.goForward();
  await expect(search).toHaveValue('Bitcoin');

  // An address that the router may take for the current one.
  await page.getByRole('link', { name: 'Dashboard' }).click();
  await expect(search).toHaveValue('');
  await expect(page).not.toHaveURL(/query/);
});

for (const [name, act] of [
  ['a pull', pull],
  ['a new calculation', (page: Page) => page.getByRole('button', { name: 'Recalculate' }).click()],
] as const) {
  test(`the figures follow a changed ledger after ${name}`, async ({ page }) => {
    await page.setViewportSize({ width: 1280, height: 900 });
    await page.goto('/dashboard');
    const total = page.locator('dashboard-chart').getByText(await getTotal(page));
    await expect(total).toBeVisible();
    await page.getByText('Latest transactions').click();
    const rows = page.locator('dashboard-latest-transaction-item');
    await expect(rows).toHaveCount(4);
    const newest = await rows.first().innerText();

    const { data } = await ask<{ data: { transactionId: string }[] }>(
      page,
      'GET',
      'ledger?page=1&pageSize=1',
    );
    await ask(page, 'DELETE', 'transactions', {
      transactionIds: data.map(({ transactionId }) => transactionId),
    });
    await act(page);
    // The app asks every ten seconds whether a calculation has ended.
    await expect(total).toBeHidden({ timeout: 15_000 });
    await expect(page.locator('dashboard-chart').getByText(await getTotal(page))).toBeVisible();
    await expect(rows.first()).not.toHaveText(newest);
  });
}

test('shows the whole outline of each row on the way back up', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await signIn(page);
  await page.goto('/dashboard?tabId=holdings');
  const rows = page.locator('ui-row-header button[aria-expanded]');
  await expect(rows.nth(9)).toBeAttached();
  await rows.nth(9).focus();
  // The small buttons of a row may reach under the bar with their tap area.
  const covered = () =>
    page.evaluate(() => {
      const row = document.activeElement!.closest('ui-row-header > button');
      const bar = document.querySelector('dashboard-filter-bar')!;
      return row && row.getBoundingClientRect().top < bar.getBoundingClientRect().bottom;
    });
  for (let times = 0; times < 25; times++) {
    await page.keyboard.press('Shift+Tab');
    await expect.poll(covered).not.toBe(true);
  }
});
