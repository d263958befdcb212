import type { Page } from '@playwright/test';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

const rows = (page: Page) => page.locator('transaction-list-item-single, transaction-list-item-linked');
const leg = (page: Page, side: 'Outgoing' | 'Incoming') =>
  page.locator('transaction-single-form').filter({ has: page.getByRole('heading', { name: side }) });
const save = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Save' });

async function choose(page: Page, side: 'Outgoing' | 'Incoming', field: string, name: string) {
  await leg(page, side).getByRole('combobox', { name: field }).click();
  const option = page.getByRole('option', { name });
  // A list that opens under the finger takes nothing from the same spot for half a second.
  await expect(async () => {
    await option.click({ timeout: 2000 });
    await expect(option).toBeHidden({ timeout: 200 });
  }).toPass();
}

test.beforeEach(({ page }) => signIn(page));

test('a trade is entered with the time typed last', async ({ page }) => {
  await page.goto('/transactions');
  await page.getByRole('button', { name: 'Add transaction' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Label' }).click();
  await page.getByRole('menuitem', { name: 'Trade' }).click();
  await choose(page, 'Outgoing', 'Integration', 'Kraken');
  await choose(page, 'Outgoing', 'Asset', 'Euro');
  await leg(page, 'Outgoing').getByLabel('Amount').pressSequentially('1234,5');
  await choose(page, 'Incoming', 'Asset', 'Bitcoin');
  await leg(page, 'Incoming').getByLabel('Amount').fill('0.0321');
  await page.getByLabel('Date and time').click();
  const calendar = page.locator('ui-month-calendar');
  await calendar.getByRole('button').first().click();
  await calendar.getByText('15', { exact: true }).click();
  await page.locator('input[type=time]').fill('10:20:30');
  await page.keyboard.press('Escape');
  // At once: the time counts although its field waits for more.
  await save(page).click();

  await expect(rows(page).filter({ hasText: '0.0321' })).toContainText(
    /15 .* 10:20:30[^]*Kraken[^]*1,234\.50[^]*EUR[^]*Kraken[^]*BTC/,
  );
});

test('a copy starts like its original and changes alone', async ({ page }) => {
  await page.goto('/transactions');
  const amount = /\d\.\d{3,}/.exec(await rows(page).first().innerText())![0];
  const originals = rows(page).filter({ hasText: amount });
  await originals.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Duplicate').click();
  await save(page).click();
  await expect(originals).toHaveCount(2);

  await originals.first().getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Edit', { exact: true }).click();
  await expect(save(page)).toBeDisabled();
  await leg(page, 'Incoming').getByLabel('Amount').fill('1000');
  await page.keyboard.press('Enter');
  await expect(rows(page).filter({ hasText: '1,000.00' })).toHaveCount(1);
  await expect(originals).toHaveCount(1);
});

test.describe('with a failure', () => {
  test.use({ expectedErrors: [/status of 500|^[\w$]+ \(\S+\.js\)$/] });

  test('a payment becomes a transfer to a new wallet, and nothing typed is lost', async ({
    page,
    control,
  }) => {
    await page.goto('/transactions?transactionIds=1420');
    await rows(page).getByRole('button', { name: 'Label' }).click();
    await page.getByRole('menuitem', { name: 'Transfer' }).click();
    await expect(leg(page, 'Incoming').getByLabel('Asset')).toHaveValue('Bitcoin (BTC)');
    await choose(page, 'Incoming', 'Integration', 'New manual integration');
    await leg(page, 'Incoming').getByLabel('Name').fill('Paper wallet');
    await leg(page, 'Incoming').getByRole('button', { name: 'Add integration' }).click();
    await expect(leg(page, 'Incoming').getByRole('combobox', { name: 'Integration' })).toHaveValue(
      'Paper wallet',
    );
    await page.getByLabel('Add a note').fill('To the safe');

    await control({ fail: { call: 'POST MAIN /v1/transactions/{id}', status: 500, times: 1 } });
    await save(page).click();
    await expect(page.getByText('Something went wrong on our side')).toBeInViewport();
    await save(page).click();
    await expect(rows(page)).toContainText(/Transfer[^]*Savings plan[^]*BTC[^]*Paper wallet[^]*BTC/);

    await rows(page).getByRole('button', { name: 'More actions' }).click();
    await page.getByText('Edit', { exact: true }).click();
    await expect(leg(page, 'Incoming').getByRole('combobox', { name: 'Integration' })).toHaveValue(
      'Paper wallet',
    );
    await expect(page.getByLabel('Add a note')).toHaveValue('To the safe');
  });
});
