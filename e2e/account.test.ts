import type { Page } from '@playwright/test';
import { SECRETS } from '../backend/users/secrets';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

const twoFactor = (page: Page) => page.getByRole('switch', { name: 'Two-factor sign-in' });

test.beforeEach(async ({ page }) => {
  await signIn(page);
  await page.goto('/user/settings');
});

test('settings typed on a slow line stay as typed', async ({ page }) => {
  await page.route('**/v1/users', async route => {
    if (route.request().method() === 'PATCH') await new Promise(resolve => setTimeout(resolve, 300));
    await route.continue();
  });
  await page.getByLabel('First name').fill('Ada');
  await page.getByLabel('Last name').fill('Love');
  await page.getByLabel('City').fill('Bonn');
  await page.getByLabel('Last name').fill('Lovelace');
  const amount = page.getByLabel('Ignore mismatches below');
  await amount.fill('');
  await amount.pressSequentially('12,5');
  await page.getByRole('combobox', { name: 'Time zone' }).click();
  await page.getByPlaceholder('Search').fill('Tokyo');
  await page.getByRole('option', { name: 'Tokyo' }).click();
  const darkTheme = page.getByRole('switch', { name: 'Dark theme' });
  await darkTheme.click();
  await page.getByRole('combobox', { name: 'Language' }).click();
  await page.getByRole('option', { name: 'Deutsch' }).click();

  // Both follow without a reload, once everything before them is saved.
  await expect(page.getByRole('heading', { name: 'Sprache und Region' })).toBeVisible();
  await expect(page.locator('body')).toHaveClass(/dark/);
  const fields = ['Vorname', 'Nachname', 'Ort', 'Zeitzone', 'Abweichungen ignorieren unter'];
  const typed = ['Ada', 'Lovelace', 'Bonn', '(GMT+09:00) Osaka, Sapporo, Tokyo', '12,5'];
  const read = () => Promise.all(fields.map(name => page.getByLabel(name, { exact: true }).inputValue()));
  expect(await read()).toEqual(typed);
  await page.reload();
  await expect.poll(read).toEqual(typed);
});

test('the second factor can be switched on, used and switched off', async ({ page }) => {
  await twoFactor(page).click();
  const panel = page.getByRole('dialog');
  await panel.getByLabel('One-time code').fill(SECRETS.oneTimeCode);
  await panel.getByRole('button', { name: 'Continue' }).click();
  await panel.getByText('I have saved my recovery code').click();
  await panel.getByRole('button', { name: 'Turn on' }).click();
  await expect(twoFactor(page)).toBeChecked();

  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByText('Sign out').click();
  // The settings have a field of the same name.
  await expect(page).toHaveURL(/login/);
  await page.getByLabel('Email address').fill('demo@example.com');
  await page.getByRole('textbox', { name: 'Password' }).fill('demo-password');
  await page.locator('form').getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('textbox', { name: '1 / 6' }).click();
  await page.keyboard.type(SECRETS.oneTimeCode);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/dashboard/);

  await page.goto('/user/settings');
  await twoFactor(page).click();
  await panel.getByRole('textbox', { name: 'Password' }).fill('demo-password');
  await panel.getByLabel('One-time code').fill(SECRETS.oneTimeCode);
  await panel.getByRole('button', { name: 'Turn off' }).click();
  await expect(twoFactor(page)).not.toBeChecked();
});

test('whoever deletes all data starts anew, with no old figure anywhere', async ({ page }) => {
  await page.goto('/dashboard');
  const figures = page.getByText(/\d €|€\s?\d/);
  await expect(figures.first()).toBeVisible();
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByText('Settings', { exact: true }).click();

  await page.getByRole('button', { name: 'Delete all data' }).click();
  const panel = page.getByRole('dialog');
  await panel.getByRole('textbox').fill('DELETE');
  await panel.getByText("I understand that my data can't be restored").click();
  await panel.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(page.getByText('Your data has been deleted')).toBeVisible();
  await expect(page).toHaveURL('/setup/integration/add');

  // Neither on the way back nor on the way on.
  await page.goBack();
  await expect(page.getByLabel('First name')).toHaveValue('Alex');
  await page.goBack();
  await expect(page).toHaveURL('/setup/integration/add');
  await expect(figures).toHaveCount(0);
});
