import type { Locator, Page } from '@playwright/test';
import { signIn } from './sign-in';
import { expect, test } from './test';

const assets = (page: Page) => page.locator('optimization-unrealized-asset-item');
const integrations = (asset: Locator) => asset.locator('optimization-unrealized-integration-item');
const tranches = (integration: Locator) => integration.locator('optimization-unrealized-tranche-item');
const box = (row: Locator) => row.getByRole('checkbox').first();

/** The gains of these rows in cents: they are the first amounts with a sign. */
async function sumGains(rows: Locator): Promise<number> {
  const texts = await rows.allInnerTexts();
  const gains = texts.map(text => /[+-][\d,]+\.\d\d €/.exec(text)?.[0].replace(/[^\d-]/g, ''));
  return gains.reduce((sum, gain) => sum + Number(gain ?? 0), 0);
}

async function expectToAddUp(parts: Locator, whole: Locator): Promise<void> {
  const difference = Math.abs((await sumGains(parts)) - (await sumGains(whole)));
  // Each row is rounded by itself.
  expect(difference).toBeLessThanOrEqual((await parts.count()) / 2 + 1);
}

test.beforeEach(({ page }) => signIn(page));

test('a filter near the lower edge of the window has room for its options', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/unrealized');
  await expect(assets(page).first()).toBeVisible();
  await page.getByRole('button', { name: 'Asset', exact: true }).click();
  const options = page.locator('ui-filter-option');
  await expect(options.nth(4)).toBeInViewport({ ratio: 0.9 });

  // A search makes the panel lower. It must not follow under the pointer at the first choice.
  await page.locator('ui-filter-search input').fill('co');
  await expect(options).toHaveCount(3);
  const place = await options.first().boundingBox();
  await options.first().click();
  await expect(page.locator('.cdk-overlay-pane li')).toHaveCount(1);
  expect(await options.first().boundingBox()).toEqual(place);
});

test('an asset is the sum of its integrations, and each of them that of its purchases', async ({ page }) => {
  await page.goto('/unrealized');
  const asset = assets(page).filter({ hasText: 'Ethereum' });
  await asset.getByText('Ethereum').click();
  await expect(integrations(asset).first()).toBeVisible();
  await expectToAddUp(integrations(asset), asset);

  const chain = integrations(asset).filter({ hasText: 'Ethereum' });
  await chain.getByText('Ethereum').click();
  const more = chain.getByRole('button', { name: 'Load more' });
  await expect(tranches(chain)).toHaveCount(20);
  await more.click();
  await expect(tranches(chain)).toHaveCount(40);
  await more.click();
  await expect(more).toBeHidden();
  await expectToAddUp(tranches(chain), chain);
});

test('leads from a figure to the assets that make it up', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.goto('/unrealized');
  const losses = page.getByRole('button', { name: 'Unrealized losses:' });
  await losses.click();
  await expect(page).toHaveURL(/performanceType=loss/);
  await expect(async () => expectToAddUp(assets(page), losses)).toPass();
});

test('simulates the sale of a single purchase, until it is reset', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.goto('/unrealized');
  const asset = assets(page).first();
  await asset.getByRole('button', { expanded: false }).press('Enter');
  const integration = integrations(asset).first();
  await integration.getByRole('button', { expanded: false }).press('Enter');
  await box(tranches(integration).first()).click();
  await expect(box(asset)).toBeChecked({ indeterminate: true });
  await expect(page.getByRole('status')).toHaveText('Selected tranches: 1');

  // The bar stands at the end of the page.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Simulate sale' })).toBeFocused();
  await page.keyboard.press('Enter');
  const sold = page.locator('optimization-simulation-summary-item').filter({ hasText: 'Tranches sold' });
  await expect(sold).toHaveText(/Tranches sold\s*1$/);
  await expect(assets(page)).toHaveCount(1);

  await page.getByRole('button', { name: 'Reset' }).click();
  await expect(sold).toHaveText(/Tranches sold\s*0$/);
  await expect(assets(page).nth(1)).toBeVisible();
  await expect(box(asset)).not.toBeChecked();
});
