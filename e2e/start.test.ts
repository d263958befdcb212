import { expect, test } from './test';

test.use({ locale: 'de-AT' });

test('the first page speaks the language of the device', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Willkommen zurück' })).toBeVisible();
});
