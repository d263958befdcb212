import type { Locator, Request } from '@playwright/test';
import { SECRETS } from '../backend/users/secrets';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

test.use({ expectedErrors: [/ERR_INTERNET_DISCONNECTED|imported module/] });

test('a lost connection takes nobody away from their new password', async ({ page, context }) => {
  await page.goto(`/reset-password/${SECRETS.resetToken}`, { waitUntil: 'networkidle' });
  // Tag managers read the address, so the code doesn't stay there.
  await expect(page).toHaveURL('/reset-password');
  await page.reload({ waitUntil: 'networkidle' });
  await context.setOffline(true);
  await expect(page.getByText('No internet connection found')).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('textbox', { name: 'Password' }).fill('another-password');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Your new password is set')).toBeVisible();
  await expect(page).toHaveURL('/reset-password');
});

test('a page that can not be loaded never gives way to an error of the browser', async ({ page }) => {
  await signIn(page);
  await page.goto('/dashboard');
  const link = page.getByRole('link', { name: 'Reports' }).first();
  await link.waitFor();
  // Phones often don't notice that their network leads nowhere.
  await page.route('**', route => route.abort('internetdisconnected'));
  const isForPage = (request: Request) => new URL(request.url()).pathname === '/reports';
  const clickInVain = async (what: Locator) => {
    const failure = page.waitForEvent('requestfailed', isForPage);
    await what.click();
    await failure;
  };
  await clickInVain(link);
  const refresh = page.getByRole('dialog').getByRole('button');
  await clickInVain(refresh);
  await page.unroute('**');
  await refresh.click();
  await expect(page).toHaveURL(/reports/);
});
