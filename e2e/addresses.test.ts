import { endsAt } from './ends-at';
import { signIn } from './sign-in';
import { expect, test } from './test';

/** An address, where it ends when it leads on, and what is to be read there. */
type Way = [address: string, end: string, text: string];

const dashboard = 'Get ready for your tax return';

const signedOut: Way[] = [
  ['/', '/login', 'Welcome back'],
  ['/start-agent?agent=true', '/login?agent=true', 'Welcome back'],
  ['/login?status=activation-success', '', 'Your account is active'],
  ['/register?referral=friend', '', 'Already have an account?'],
  ['/forgot-password?status=reset-password-validation-fail', '', 'This link is no longer valid'],
  ['/reset-password/a%2Fb', '/reset-password', 'Set a new password'],
  ['/delete-account-confirmation', '', 'Your account has been deleted'],
  ['/browser-not-supported', '/login', 'Welcome back'],
  ['/404', '', "This page doesn't exist"],
  ['/setup', '/login?returnUrl=%2Fsetup', 'Welcome back'],
  ['/reports/2024?a=1', '/login?returnUrl=%2Freports%2F2024%3Fa%3D1', 'Welcome back'],
  ['/?m=demo-link', '/dashboard', dashboard],
  ['/register?m=demo-link&returnUrl=%2Fdashboard%3FtabId%3Dnft', '/dashboard?tabId=nft', dashboard],
];

const signedIn: Way[] = [
  ['/', '/dashboard', dashboard],
  ['/login?returnUrl=%2Fdashboard%3FtabId%3Dnft', '/dashboard?tabId=nft', dashboard],
  ['/login?returnUrl=https%3A%2F%2Fevil.example%2F', '/dashboard', dashboard],
  ['/login?status=session-expired', '/dashboard', dashboard],
  // Anybody can send such a link.
  ['/login?status=user-deleted', '/dashboard', dashboard],
  ['/login?status=delete-user-validation-fail', '/dashboard', "We couldn't delete your account"],
  ['/reset-password/a%2Fb', '/reset-password', 'Set a new password'],
  ['/forgot-password?status=email-update-success', '/dashboard', 'Your email address has been changed'],
  ['/dashboard?reauthStatus=success', '/dashboard', 'Access renewed'],
  [
    '/dashboard?reauthStatus=error&message=banner.activationFailed',
    '/dashboard',
    "We couldn't activate your account",
  ],
  ['/dashboard?reauthStatus=error', '/dashboard', 'Something went wrong'],
  ['/dashboard?reauthStatus=error&message=Call%20us', '/dashboard', 'Something went wrong'],
  ['/setup', '/dashboard', dashboard],
  ['/dashboard(x:y)', '/dashboard', dashboard],
  ['/currencies/7', '/dashboard', dashboard],
  ['/maintenance', '/dashboard', dashboard],
];

for (const [address, end, text] of signedOut) {
  test(`${address} for somebody who is not signed in`, async ({ page }) => {
    await page.goto(address);
    await expect(page.getByText(text)).toBeVisible();
    await expect(page).toHaveURL(endsAt(end || address));
  });
}

for (const [address, end, text] of signedIn) {
  test(`${address} for somebody who is signed in`, async ({ page }) => {
    await signIn(page);
    await page.goto(address);
    await expect(page.getByText(text)).toBeVisible();
    await expect(page).toHaveURL(endsAt(end || address));
  });
}

test('a sign-in link that is opened while the sign-in page shows', async ({ page }) => {
  await page.goto('/login');
  await expect(page.getByText('Welcome back')).toBeVisible();
  await page.evaluate(() => {
    history.pushState(null, '', '/login?m=demo-link');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await expect(page).toHaveURL(endsAt('/dashboard'));
});
