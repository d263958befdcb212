import { expect, test } from './test';

test('an address without a page says so in the language of the device', async ({ page }) => {
  await page.goto('/nowhere');
  await expect(page.getByRole('heading', { name: "This page doesn't exist" })).toBeVisible();
});

test.describe('on a German phone', () => {
  test.use({ locale: 'de-AT' });

  test('the first page is German', async ({ page }) => {
    await page.goto('/nowhere');
    await expect(page.getByRole('heading', { name: 'Diese Seite gibt es nicht' })).toBeVisible();
  });
});
