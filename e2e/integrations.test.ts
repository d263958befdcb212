import type { Locator, Page } from '@playwright/test';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

const row = (page: Page, name: string) =>
  page.locator('dashboard-integrations-table-item').filter({ hasText: name });

async function choose(page: Page, name: string, entry: string): Promise<void> {
  // A page that still moves while it loads closes the menu again.
  await expect(async () => {
    await row(page, name).getByRole('button', { name: 'More actions' }).click({ timeout: 2000 });
    await page.locator('.cdk-overlay-container').getByText(entry, { exact: true }).click({ timeout: 2000 });
  }).toPass();
}

const read = async (amount: Locator) => Number((await amount.innerText()).replace(/[^\d.]/g, ''));

test.beforeEach(async ({ page }) => {
  await signIn(page);
  await page.goto('/dashboard?tabId=integrations');
});

test('an integration can be paused and renamed, and stays so', async ({ page }) => {
  const panel = page.getByRole('dialog');
  await choose(page, 'Kraken', 'Edit');
  await panel.getByRole('checkbox', { name: 'Sync automatically' }).click();
  await panel.getByLabel('Name').fill('My exchange');
  await panel.getByRole('button', { name: 'Save' }).click();
  await expect(panel).toBeHidden();
  await expect(row(page, 'My exchange')).toBeVisible();

  await page.reload();
  await choose(page, 'My exchange', 'Edit');
  await expect(panel.getByLabel('Name')).toHaveValue('My exchange');
  await expect(panel.getByRole('checkbox', { name: 'Sync automatically' })).not.toBeChecked();
});

test('a deleted integration takes its worth out of the total', async ({ page }) => {
  const total = page
    .locator('dashboard-chart')
    .getByText(/^\s*[\d,]+\.\d\d\s€\s*$/)
    .first();
  const before = await read(total);
  const worth = await read(row(page, 'Kraken').getByText('€').last());
  const panel = page.getByRole('dialog');
  await choose(page, 'Kraken', 'Edit');
  await panel.getByRole('button', { name: 'Delete integration' }).click();
  await panel.getByRole('textbox', { name: 'DELETE' }).fill('DELETE');
  await panel.getByRole('button', { name: 'Delete integration' }).click();
  await expect(panel).toBeHidden();
  await expect(row(page, 'Kraken')).toHaveCount(0);
  await expect(async () => expect(await read(total)).toBeCloseTo(before - worth, 1)).toPass();
});

test('the order outlasts a reload, and a row shows the end of its sync by itself', async ({ page }) => {
  // The list is asked again every 12 seconds.
  test.setTimeout(60_000);
  await page.setViewportSize({ width: 1280, height: 900 });
  // By its first letter: "Name A to Z".
  await page.getByRole('combobox').press('n');
  const first = page.locator('dashboard-integrations-table-item').first();
  await expect(first).toContainText('Bitcoin');
  await page.reload();
  await expect(first).toContainText('Bitcoin');

  await choose(page, 'Kraken', 'Sync now');
  await expect(row(page, 'Kraken')).toContainText('Syncing');
  await expect(row(page, 'Kraken')).not.toContainText('Syncing', { timeout: 14_000 });
});
