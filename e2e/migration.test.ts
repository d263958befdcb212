import { expect, test } from './own-backend';
import { signIn } from './sign-in';

test('the history of another tax tool becomes integrations, one of which syncs from then on', async ({
  page,
}) => {
  await signIn(page);
  await page.goto('/integration/add');
  await page.getByRole('textbox', { name: 'Search' }).fill('abacus');
  await page.getByRole('link', { name: 'Coin Abacus' }).click();
  const goOn = page.getByRole('button', { name: 'Continue' });
  await expect(goOn).toBeDisabled();
  const file = { name: 'history.csv', mimeType: 'text/csv', buffer: Buffer.from('date,amount') };
  await page.getByLabel('Choose a file').setInputFiles(file);
  await goOn.click();

  // The one currency of the file that the server does not know.
  await page.getByRole('combobox').last().click();
  await page.getByRole('option', { name: 'Solana' }).first().click();
  await goOn.click();

  const outgoing = page.locator('ds-expansion-panel').filter({ hasText: 'Other outgoing' });
  await outgoing.locator('transaction-label-picker').getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Fee' }).last().click();
  await expect(outgoing).toContainText('Fee');
  await goOn.click();

  const kraken = page.locator('ds-card').filter({ hasText: 'Coin Abacus Kraken' }).last();
  await kraken.getByRole('button', { name: 'Set up sync' }).click();
  const panel = page.getByRole('dialog');
  await panel.getByLabel('API key').fill('a-key');
  await panel.getByLabel('API secret').fill('a-secret');
  await panel.getByRole('button', { name: 'Save' }).click();
  await expect(panel).toBeHidden();
  await expect(kraken).toContainText('Syncs automatically');

  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page).toHaveURL(/\/dashboard\?.*tabId=integrations/);
  await expect(page.getByText('Your history has been imported')).toBeVisible();
  await expect(page.locator('dashboard-integrations-table-item')).toHaveText([
    /Coin Abacus/,
    /Coin Abacus/,
    /Coin Abacus/,
  ]);
});
