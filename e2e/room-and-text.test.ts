import { signIn } from './sign-in';
import { expect, test } from './test';

test.beforeEach(({ page }) => signIn(page));

test('a turned phone leaves its room to the list, but a keyboard takes no search away', async ({ page }) => {
  const bar = page.locator('dashboard-sticky-bar');
  const search = bar.getByRole('textbox');
  // By a row: what stands above the list still changes its height for a moment.
  const showList = () =>
    page.locator('dashboard-holdings-table ui-row-header').last().scrollIntoViewIfNeeded();
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto('/dashboard');
  // The rows arrive one after the other.
  await expect(async () => {
    await showList();
    await expect(bar).not.toBeInViewport({ timeout: 300 });
  }).toPass();

  for (const [width, height, heightWithKeyboard] of [
    [360, 640, 300],
    [1024, 768, 360],
  ] as const) {
    await page.setViewportSize({ width, height });
    await showList();
    await search.click();
    await page.setViewportSize({ width, height: heightWithKeyboard });
    await expect(search).toBeInViewport({ ratio: 1 });
    await search.blur();
  }
});

for (const [path, last] of [
  ['/dashboard', 'dashboard-holdings-table ui-list-pagination'],
  ['/transactions', 'transaction-list-item-single'],
  ['/reports', 'ds-dropdown input'],
  ['/unrealized', 'optimization-unrealized-asset-item'],
] as const) {
  test(`text of twice the size is not cut on ${path}, nor are its numbers broken`, async ({ page }) => {
    const cut = () =>
      page.evaluate(() =>
        [...document.querySelectorAll<HTMLElement>('html, main input, main ui-amount, main .truncate')]
          .filter(element => element.clientWidth > 0 && element.scrollWidth > element.clientWidth + 1)
          .map(element => element.textContent || (element as HTMLInputElement).value || element.tagName),
      );
    const broken = () =>
      page.evaluate(() =>
        [...document.querySelectorAll('main ui-amount .truncate')]
          .map(({ firstChild }) => firstChild as Text)
          .filter(text => {
            const number = /\d[\d.,]*/.exec(text.data);
            const range = document.createRange();
            range.setStart(text, number?.index ?? 0);
            range.setEnd(text, (number?.index ?? 0) + (number?.[0].length ?? 0));
            return range.getClientRects().length > 1;
          })
          .map(({ data }) => data),
      );
    for (const width of [360, 1280]) {
      await page.setViewportSize({ width, height: 640 });
      await page.goto(path);
      await page.locator(last).first().scrollIntoViewIfNeeded();
      await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
      await expect(page.locator('html')).toHaveClass(/large-text/);
      await expect.poll(async () => [...(await cut()), ...(await broken())]).toEqual([]);
    }
  });
}

test('entries of twice the size take the lines that they need', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/user/settings');
  await page.getByRole('combobox', { name: 'Time zone' }).click();
  const entries = page.getByRole('option');
  await expect(entries.nth(20)).toBeAttached();
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  await expect(page.locator('html')).toHaveClass(/large-text/);
  expect(
    await entries.evaluateAll(all => all.filter(entry => entry.scrollHeight > entry.clientHeight + 1).length),
  ).toBe(0);
});

test('a closed dropdown shows all of a long choice, however large the text', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/dashboard');
  const order = page.getByRole('combobox', { name: 'Sort by' });
  await expect(order).toHaveValue('Highest value');
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  await expect(page.locator('html')).toHaveClass(/large-text/);
  expect(await order.evaluate(field => field.scrollWidth - field.clientWidth)).toBeLessThanOrEqual(1);
});

test('contrast themes tell what is current or on from the rest', async ({ page }) => {
  await page.emulateMedia({ forcedColors: 'active' });
  await page.goto('/user/settings');
  for (const [marked, others] of [
    ['ds-tab [aria-current]', 'ds-tab button:not([aria-current])'],
    [':checked + span', '[role=switch]:not(:checked) + span'],
    ['[role=switch]:not(:checked) + span > span', '[role=switch]:not(:checked) + span'],
  ] as const) {
    const color = await page
      .locator(others)
      .first()
      .evaluate(other => getComputedStyle(other).backgroundColor);
    await expect(page.locator(marked).first()).not.toHaveCSS('background-color', color);
  }
});
