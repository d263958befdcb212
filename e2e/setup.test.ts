import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { signIn } from './sign-in';
import { expect, test } from './test';

const goOnFrom = (page: Page) => page.getByRole('button', { name: 'Continue' });

/** As somebody who has just signed up, and has chosen a country. */
async function begin(page: Page): Promise<void> {
  const [email, password] = [`${randomUUID()}@example.com`, 'a-password'];
  await page.request.post('/main/v1/users/register', { data: { email, password, language: 'en' } });
  await signIn(page, email, password);
  await page.goto('/');
  await expect(page).toHaveURL('/setup/tax-residency');
  await expect(goOnFrom(page)).toBeDisabled();
  await page.getByRole('combobox', { name: 'Country' }).click();
  await page.getByRole('option', { name: 'Switzerland' }).click();
}

test('the first steps of a new user, who pays taxes in Switzerland and has a file', async ({ page }) => {
  await begin(page);
  const goOn = goOnFrom(page);
  await expect(page.getByText('Tax authority: ESTV')).toBeVisible();
  await page.getByRole('button', { name: 'Read more' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

  const saves: string[] = [];
  page.on('request', request => {
    if (request.method() === 'PATCH') saves.push(request.url());
  });
  const saved = page.waitForResponse(response => response.request().method() === 'PATCH');
  await goOn.dblclick();
  const { data } = (await (await saved).json()) as { data: { country: string; asset: { ticker: string } } };
  expect([data.country, data.asset.ticker]).toEqual(['CH', 'CHF']);

  await expect(page).toHaveURL('/setup/integration/add');
  expect(saves).toHaveLength(1);
  await page.getByRole('textbox', { name: 'Search' }).fill('my own list');
  await page.getByRole('link', { name: 'Manual integration', exact: true }).click();
  await expect(goOn).toBeDisabled();
  const file = { name: 'trades.csv', mimeType: 'text/csv', buffer: Buffer.from('date,amount') };
  await page.getByLabel('Choose files').setInputFiles(file);
  await goOn.click();
  // The one currency of the file that the server does not know.
  await page.getByRole('combobox', { name: 'Asset' }).last().click();
  await page.getByRole('option', { name: 'Solana' }).first().click();
  await goOn.click();

  await expect(page).toHaveURL('/setup/success');
  for (const heading of ['Everything in one place', 'Check your transactions']) {
    await expect(page.getByRole('heading', { name: heading })).toBeVisible();
    await goOn.click();
  }
  await page.getByRole('button', { name: 'Go to dashboard' }).click();
  await expect(page).toHaveURL(/\/dashboard\?.*tabId=integrations$/);

  // Back leads to no step that is done.
  await page.evaluate(() => setTimeout(() => history.back()));
  await expect(page).not.toHaveURL(/setup|dashboard/);
});

test('goes on when an integration is there whose page was left, and Back stays in the setup', async ({
  page,
}) => {
  await begin(page);
  await goOnFrom(page).click();
  await page.getByRole('link', { name: 'Binance' }).click();
  await page.getByLabel('API key').fill('key');
  await page.getByLabel('API secret').fill('secret');
  const back = () => page.evaluate(() => setTimeout(() => history.back()));
  await page.route('**/v1/integrations', async route => {
    const response = await route.fetch();
    await back();
    await expect(page).toHaveURL('/setup/integration/add');
    await route.fulfill({ response });
  });
  await goOnFrom(page).click();
  await expect(page).toHaveURL('/setup/success');
  await expect(page.getByText('Integration added')).toBeVisible();
  await goOnFrom(page).click();
  await back();
  await expect(page.getByRole('heading', { name: 'Everything in one place' })).toBeVisible();
});
