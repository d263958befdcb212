import type { Page } from '@playwright/test';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

const panel = (page: Page, number: number) => page.getByRole('dialog', { name: `Panel ${number}` });
/** Panels slide for a tenth of a second; what they do must hold afterwards as well. */
const settle = (page: Page) => page.waitForTimeout(150);

test.use({ clientDir: 'dist/development' });

test.beforeEach(({ page }) => page.goto('/gallery/modal'));

test('panels stack, close by Escape one at a time and give the focus back', async ({ page }) => {
  const opener = page.getByRole('button', { name: 'Open a panel' });
  await opener.click();
  const next = panel(page, 1).getByRole('button', { name: 'Open another' });
  await next.click();
  await expect(panel(page, 2)).toBeInViewport({ ratio: 1 });
  await settle(page);

  // A list floats above the panel: the first Escape is for the list.
  await panel(page, 2).getByRole('combobox', { name: 'Currency' }).click();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Dollar')).toBeHidden();
  await settle(page);
  await expect(panel(page, 2)).toBeVisible();

  await page.keyboard.press('Escape');
  await expect(panel(page, 2)).toBeHidden();
  await expect(next).toBeFocused();
  await settle(page);
  await expect(panel(page, 1)).toBeVisible();

  await page.keyboard.press('Escape');
  await expect(panel(page, 1)).toBeHidden();
  await expect(opener).toBeFocused();
  await expect(page.locator('.cdk-overlay-backdrop')).toHaveCount(0);
});

test('the Tab key stays in the topmost panel', async ({ page }) => {
  await page.getByRole('button', { name: 'Open a panel' }).click();
  for (let presses = 0; presses < 8; presses++) {
    await page.keyboard.press('Tab');
    await expect(panel(page, 1).locator(':focus')).toHaveCount(1);
  }
});

test('a message lies above the panels and can be used', async ({ page }) => {
  await page.getByRole('button', { name: 'Open a panel' }).click();
  await panel(page, 1).getByRole('button', { name: 'Open another' }).click();
  await panel(page, 2).getByRole('button', { name: 'Show a message' }).click();
  await page.getByRole('button', { name: 'Hide' }).click();
  await expect(page.getByText('Above all panels')).toHaveCount(0);
  await expect(panel(page, 2)).toBeVisible();
});

test('a panel that loads can be dismissed, and the page works on', async ({ page }) => {
  await page.getByRole('button', { name: 'Load a panel for 2 seconds' }).click();
  await settle(page);
  await page.mouse.click(5, 800);
  await expect(page.locator('.cdk-overlay-backdrop')).toHaveCount(0);
  await page.getByRole('button', { name: 'Open a panel' }).click();
  await expect(panel(page, 1)).toBeVisible();
});

test.describe('without a connection', () => {
  test.use({ expectedErrors: [/ERR_FAILED|dynamically imported module/] });

  test('a panel whose code did not arrive can be had after all', async ({ page }) => {
    await signIn(page);
    await page.goto('/gallery/dialogs', { waitUntil: 'networkidle' });
    const opener = page.getByRole('button', { name: 'Mark as spam' });
    await expect(opener).toBeVisible();
    await page.route('**/*.js', route => route.abort());
    await opener.click();
    const reload = page.getByRole('button', { name: 'Refresh' });
    await expect(reload).toBeVisible();
    await page.unroute('**/*.js');
    await reload.click();
    // The message went with the page.
    await expect(reload).toBeHidden();
    await opener.click();
    await expect(page.getByRole('dialog', { name: 'Mark as spam' })).toBeVisible();
  });
});
