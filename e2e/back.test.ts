import type { Page } from '@playwright/test';
import { signIn } from './sign-in';
import { expect, test } from './test';

const press = (page: Page, ...steps: number[]) =>
  page.evaluate(all => all.forEach((step, index) => setTimeout(() => history.go(step), index * 50)), steps);
/** What a press sets off must hold afterwards as well. */
const settle = (page: Page) => page.waitForTimeout(300);

test.beforeEach(({ page }) => signIn(page));

test('Back and Forward close what lies on top of the page and leave the page alone', async ({ page }) => {
  await page.goto('/dashboard');
  await page.getByRole('link', { name: 'Transactions' }).first().click();
  const actions = page.locator('transaction-transactions').getByRole('button', { name: 'More actions' });
  await actions.nth(8).scrollIntoViewIfNeeded();
  const getPlace = () => page.evaluate(() => [location.href, scrollY, history.length]);
  const place = await getPlace();
  expect(place[1]).toBeGreaterThan(0);

  await actions.nth(8).click();
  await page.getByText('Edit', { exact: true }).click();
  const panel = page.getByRole('dialog', { name: 'Edit transaction' });
  const note = panel.getByRole('textbox', { name: 'Note' });
  await note.fill('Half a sentence');
  await panel.getByRole('combobox', { name: 'Asset' }).first().click();
  const option = page.getByRole('option').first();
  await expect(option).toBeVisible();
  await press(page, -1);
  await expect(option).toBeHidden();
  await settle(page);
  await expect(note).toHaveValue('Half a sentence');
  await press(page, -1);
  await expect(panel).toBeHidden();
  expect(await getPlace()).toEqual(place);

  // The second press is for the page.
  await actions.nth(8).click();
  await press(page, -1, -1);
  await expect(page).toHaveURL(/dashboard/);
  await settle(page);

  const menu = page.getByText('Sign out');
  await page.getByRole('button', { name: 'Account' }).click();
  await press(page, 1);
  await expect(menu).toBeHidden();
  await settle(page);
  await expect(page).toHaveURL(/dashboard/);
  await press(page, 1);
  await expect(page).toHaveURL(/transactions/);
});

test('on the first page Back closes what is open, then leaves the app', async ({ page }) => {
  await page.goto('/dashboard');
  const account = page.getByRole('button', { name: 'Account' });
  const menu = page.getByText('Sign out');
  await account.click();
  await press(page, -1);
  await expect(menu).toBeHidden();
  await settle(page);
  await account.click();
  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();
  await press(page, -1);
  await expect(page).not.toHaveURL(/dashboard/);
});

test.describe('on a phone', () => {
  // There, a row takes its height only when it is drawn.
  test.use({ hasTouch: true, isMobile: true });

  test('Back leads to where a long list was left, though it loads anew', async ({ page }) => {
    await page.goto('/transactions');
    const row = page.locator('transaction-list-item-single').nth(30);
    await row.scrollIntoViewIfNeeded();
    const getTop = () => row.evaluate(element => Math.round(element.getBoundingClientRect().top));
    const top = await getTop();
    await page.getByRole('link', { name: 'Tax reports' }).click();
    await expect(page).toHaveURL(/reports/);
    await expect(row).toBeHidden();
    await page.goBack();
    await expect.poll(getTop).toBe(top);
  });
});

test('Back also leads far down a list that loads its rows at its end', async ({ page }) => {
  await signIn(page, 'many@example.com');
  await page.goto('/unrealized');
  const rows = page.locator('optimization-unrealized-asset-item');
  await rows.nth(49).scrollIntoViewIfNeeded();
  await rows.nth(60).scrollIntoViewIfNeeded();
  await page.getByRole('link', { name: 'Tax reports' }).click();
  await expect(page).toHaveURL(/reports/);
  await page.goBack();
  await expect(rows.nth(60)).toBeInViewport();
});

test.describe('with short pages', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  for (const list of [
    'transactions',
    'dashboard?tabId=holdings',
    'dashboard?tabId=integrations',
    'dashboard?tabId=nft',
  ]) {
    test(`Back leads to the page of ${list} that was left, which no address names`, async ({ page }) => {
      await signIn(page, 'many@example.com');
      await page.goto(`/${list}`);
      await page.getByRole('button', { name: /^Page 2 of/ }).click();
      const shown = page.getByText(/^Page 2 of/);
      await expect(shown).toBeAttached();
      await page.getByRole('link', { name: 'Tax reports' }).click();
      await expect(page).toHaveURL(/reports/);
      await page.goBack();
      await expect(shown).toBeAttached();
      expect(page.url()).not.toMatch(/page/i);
    });
  }
});
