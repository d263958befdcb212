import type { Page } from '@playwright/test';
import { SECRETS } from '../backend/users/secrets';
import { endsAt } from './ends-at';
import { expect, test } from './own-backend';

const PASSWORD = 'demo-password';

async function fillIn(page: Page, email: string, password = PASSWORD): Promise<void> {
  await page.getByRole('textbox', { name: 'Email address' }).fill(email);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
}

async function enterCode(page: Page, code: string): Promise<void> {
  await page.getByRole('textbox', { name: '1 / 6' }).click();
  await page.keyboard.type(code);
  await page.keyboard.press('Enter');
}

test.describe('with a refused try', () => {
  // Also the logged failure, of whose class the build leaves a letter or two.
  test.use({ expectedErrors: [/status of 4(22|04)|link was refused|^[\w$]+ \(\S+\.js\)$/] });

  test('a password', async ({ page }) => {
    await page.goto('/login');
    await fillIn(page, 'demo@example.com', 'wrong');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('alert')).toHaveText('The email address or the password is wrong.');
    await fillIn(page, 'demo@example.com');
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(endsAt('/dashboard?tabId=integrations'));
  });

  test('a magic link that was used before', async ({ page }) => {
    await page.goto('/register?m=used');
    await expect(page.getByRole('alert')).toHaveText('This link is unknown or has expired.');
    await expect(page).toHaveURL('/login');
  });

  test('a second factor', async ({ page }) => {
    await page.goto('/login');
    await fillIn(page, 'code@example.com');
    await page.keyboard.press('Enter');
    await enterCode(page, '654321');
    await expect(page.getByRole('alert')).toHaveText('This code is wrong. Check it and try again.');
    await enterCode(page, SECRETS.oneTimeCode);
    await expect(page).toHaveURL(endsAt('/dashboard?tabId=integrations'));
  });

  test('a recovery code, which turns the second factor off', async ({ page }) => {
    await page.goto('/login');
    await fillIn(page, 'code@example.com');
    await page.keyboard.press('Enter');
    await enterCode(page, '654321');
    await expect(page.getByRole('alert')).toBeVisible();
    await page.getByRole('button', { name: "Can't get a code?" }).click();
    await expect(page.getByRole('alert')).toBeHidden();
    await page.getByRole('textbox', { name: 'recovery code' }).fill(SECRETS.recoveryCode);
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(endsAt('/dashboard?tabId=integrations'));
    await expect(page.getByText('Two-factor sign-in is turned off')).toBeVisible();
  });
});

test('a single sign-on', async ({ page, context }) => {
  await page.goto('/login');
  const provider = context.waitForEvent('page');
  await page.getByRole('button', { name: 'google' }).click();
  await expect(await provider).toHaveURL(endsAt('/dashboard'));
});

test('a magic link, whose code does not stay in the history', async ({ page }) => {
  await page.goto('/forgot-password');
  await page.goto(`/register?m=${SECRETS.magicLink}`);
  await expect(page).toHaveURL(endsAt('/dashboard'));
  await page.goBack();
  await expect(page).toHaveURL(endsAt('/dashboard'));
});

test('a registration, with what was typed at the sign-in', async ({ page }) => {
  await page.goto('/login');
  await fillIn(page, 'somebody@example.com');
  await page.getByRole('link', { name: 'here' }).click();
  await page.getByRole('button', { name: 'Create account' }).click();
  await expect(page.getByText('We have sent you an email')).toBeVisible();
  await page.getByRole('link', { name: 'Sign in' }).click();
  await page.locator('form').getByRole('button', { name: 'Sign in' }).click();
  await expect(page).toHaveURL('/setup/tax-residency');
});

test('a new password in place of a forgotten one', async ({ page }) => {
  await page.goto('/login');
  await page.getByRole('textbox', { name: 'Email address' }).fill('demo@example.com');
  await page.getByRole('link', { name: 'Forgot your password?' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Check your inbox')).toBeVisible();

  await page.goto(`/reset-password/${SECRETS.resetToken}`);
  await page.getByRole('textbox', { name: 'Password' }).fill('another-password');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Your new password is set')).toBeVisible();
  await page.getByRole('link', { name: 'sign-in' }).click();
  await fillIn(page, 'demo@example.com', 'another-password');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(endsAt('/dashboard?tabId=integrations'));
});
