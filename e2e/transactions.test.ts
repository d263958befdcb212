import { expect, test } from './own-backend';
import { signIn } from './sign-in';

test.beforeEach(({ page }) => signIn(page));

test('finds mode and order again after a reload', async ({ page }) => {
  await page.goto('/transactions');
  await page.getByRole('switch', { name: 'Ledger' }).click();
  await page.getByRole('button', { name: 'Newest first' }).click();
  await page.getByText('Highest value').click();
  await expect(page).toHaveURL(/tableMode=ledger&sortKey=value&sortDir=DESC/);
  const row = page.locator('transaction-ledger-list-item').first();
  await expect(row).toBeVisible();
  const text = await row.innerText();
  await page.reload();
  await expect(row).toHaveText(text, { useInnerText: true });
  await expect(page.getByRole('switch', { name: 'Ledger' })).toBeChecked();
});

test('shows what a filter leaves from its first row on', async ({ page }) => {
  await page.goto('/transactions');
  const rows = page.locator('transaction-list-item-single, transaction-list-item-linked');
  await rows.nth(5).scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Direction' }).click();
  await page.getByText('Incoming', { exact: true }).click();
  await expect(page).toHaveURL(/typeDirections=inflow/);
  await page.getByRole('button', { name: 'Back' }).click();
  const bar = page.locator('transaction-filter-bar');
  await expect
    .poll(async () => ((await rows.first().boundingBox())?.y ?? 0) - ((await bar.boundingBox())?.y ?? 0))
    .toBeGreaterThan(30);
  await expect(rows.first()).toBeInViewport();
});

test('shows what a link filters by, and keeps the options in place while they are ticked', async ({
  page,
}) => {
  await page.goto('/transactions?serviceSource=core');
  await expect(page.getByRole('button', { name: 'Source Manual' })).toBeInViewport({ ratio: 1 });
  // By a key: a quick click on what opens under the mouse counts as the second of a double click.
  await page.getByRole('button', { name: 'Asset type' }).press('Enter');
  const options = page.locator('ui-filter-option');
  await expect(options).toHaveCount(5);
  const places = () => options.evaluateAll(all => all.map(option => option.getBoundingClientRect().top));
  const before = await places();
  for (const option of await options.all()) await option.click();
  // They take more than one line.
  await expect(page.locator('.cdk-overlay-pane li')).toHaveCount(5);
  expect(await places()).toEqual(before);
});

test('no bar covers the row that the Tab key leads to', async ({ page }) => {
  await page.goto('/transactions');
  const rows = page.locator('ui-row-header button[aria-expanded]');
  await expect(rows.nth(9)).toBeAttached();
  await rows.first().focus();
  const covered = () =>
    page.evaluate(() => {
      const { top, bottom } = document.activeElement!.getBoundingClientRect();
      const edgeOf = (bar: string) => document.querySelector(bar)!.getBoundingClientRect();
      return top < edgeOf('transaction-filter-bar').bottom || bottom > edgeOf('nav').top;
    });
  for (const key of ['Tab', 'Shift+Tab']) {
    for (let times = 0; times < 15; times++) {
      await page.keyboard.press(key);
      await expect.poll(covered).toBe(false);
    }
  }
});

test('a message covers no entry of an open menu', async ({ page }) => {
  await page.goto('/transactions');
  await page.getByRole('button', { name: 'Export' }).click();
  const message = page.locator('ui-snackbar .snackbar').filter({ hasText: 'are exported' });
  await expect(message).toBeVisible();
  await page.getByRole('button', { name: 'More actions' }).nth(1).click();
  const entries = page.getByRole('menuitem');
  expect((await entries.last().boundingBox())!.y).toBeGreaterThan((await message.boundingBox())!.y);
  for (const entry of await entries.all()) await entry.click({ trial: true, timeout: 2000 });
});

test('saves a note also when somebody goes back without leaving its field', async ({ page }) => {
  await page.goto('/reports');
  await page.locator('a[href="/transactions"]').first().click();
  const row = page.locator('transaction-list-item-single').first();
  await row.getByText('Show details').click();
  await row.getByRole('textbox').fill('Remember this');
  await page.goBack();
  await expect(page.getByText('Changes saved')).toBeVisible();
  await page.goForward();
  await row.getByText('Show details').click();
  await expect(row.getByRole('textbox')).toHaveValue('Remember this');
});

test('has today’s rows and calculation for whoever comes back, and keeps an open row', async ({ page }) => {
  await page.addInitScript(() => {
    const { now } = Date;
    let [minutes, isAway] = [0, false];
    Date.now = () => now() + minutes * 60_000;
    document.hasFocus = () => !isAway;
    addEventListener('minutes-away', event => {
      isAway = true;
      dispatchEvent(new Event('blur'));
      minutes += (event as CustomEvent<number>).detail;
      isAway = false;
      dispatchEvent(new Event('focus'));
    });
  });
  await page.goto('/transactions');
  const row = page.locator('transaction-list ui-row-header button[aria-expanded]').first();
  await expect(row).toBeVisible();
  const loads: string[] = [];
  page.on('request', request => {
    const name = /v1\/transactions(?=\?)|recalculation\/status/.exec(request.url())?.[0];
    if (name) loads.push(name);
  });
  const returnAfter = async (minutes: number) => {
    await page.evaluate(detail => dispatchEvent(new CustomEvent('minutes-away', { detail })), minutes);
    await page.waitForTimeout(300);
    return loads.splice(0).sort();
  };
  expect(await returnAfter(10)).toEqual([]);
  expect(await returnAfter(10)).toEqual(['recalculation/status', 'v1/transactions']);
  // An opened row asks for its note.
  const note = page.waitForResponse(/v1\/transactions\?/);
  await row.press('Enter');
  await note;
  loads.length = 0;
  expect(await returnAfter(20)).toEqual(['recalculation/status']);
});
