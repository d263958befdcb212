import { SECRETS } from '../backend/users/secrets';
import { expect, test } from './own-backend';

test.use({ expectedErrors: [/ERR_INTERNET_DISCONNECTED/] });

test('a lost connection takes nobody away from their new password', async ({ page, context }) => {
  await page.goto(`/reset-password/${SECRETS.resetToken}`, { waitUntil: 'networkidle' });
  await context.setOffline(true);
  await expect(page.getByText('No internet connection found')).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('textbox', { name: 'Password' }).fill('another-password');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Your new password is set')).toBeVisible();
  await expect(page).toHaveURL(`/reset-password/${SECRETS.resetToken}`);
});
