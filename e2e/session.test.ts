import type { Page } from '@playwright/test';
import { SECRETS } from '../backend/users/secrets';
import { endsAt } from './ends-at';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

const login = (page: Page) => page.getByRole('heading', { name: 'Welcome back' });

async function fillIn(page: Page, email: string): Promise<void> {
  await page.getByLabel('Email address').fill(email);
  await page.getByRole('textbox', { name: 'Password' }).fill('demo-password');
  await page.locator('form').getByRole('button', { name: 'Sign in' }).click();
}

test('whoever must sign in first gets to where they were headed', async ({ page }) => {
  await page.goto('/dashboard?tabId=holdings&query=a,b');
  await expect(login(page)).toBeVisible();
  await fillIn(page, 'demo@example.com');
  await expect(page).toHaveURL(endsAt('/dashboard?tabId=holdings&query=a,b'));
  await expect(page.getByText('Get ready for your tax return')).toBeVisible();

  // The sign-in page has left the history.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('a sign-out leaves nothing for the next person', async ({ page }) => {
  await signIn(page);
  await page.goto('/dashboard');
  const userMenu = page.getByRole('button', { name: 'Account' });
  await expect(userMenu).toHaveText('A');
  await expect(page.getByText('Get ready for your tax return')).toBeVisible();
  // The next person starts with another range. On a slow line nobody asks for it before the next page is there.
  await page.route(/\.js$/, async route => {
    await page.waitForTimeout(500);
    await route.continue();
  });
  const year = page.waitForResponse(/days=365$/);
  await page.getByRole('button', { name: '1Y' }).click();
  await year;
  await userMenu.click();
  // A server that does not answer holds nobody back, and nothing stays in sight meanwhile.
  await page.route('**/users/logout', () => undefined);
  await page.getByText('Sign out').click();
  await expect(page.getByText('Get ready for your tax return')).toBeHidden({ timeout: 1000 });
  await expect(login(page)).toBeVisible();
  await page.unroute(/\.js$/);
  await expect(page).toHaveURL('/login');
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('accessToken');

  const shown: string[] = [];
  await page.exposeFunction('note', (text: string) => void shown.push(text));
  await page.evaluate(() => {
    const note = (window as unknown as { note: (text: string) => void }).note;
    new MutationObserver(() => note(document.body.innerText)).observe(document.body, {
      childList: true,
      subtree: true,
      characterData: true,
    });
  });
  await fillIn(page, 'new@example.com');
  await expect(page).toHaveURL('/setup/tax-residency');
  await expect(userMenu).toHaveText('N');
  expect(shown.filter(text => text.includes('Get ready for your tax return'))).toEqual([]);
});

test('a sign-out empties the other tabs too', async ({ page, context }) => {
  await signIn(page);
  await page.goto('/dashboard');
  const other = await context.newPage();
  await other.goto('/dashboard');
  await expect(other.getByText('Get ready for your tax return')).toBeVisible();
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('Sign out').click();
  await expect(login(other)).toBeVisible();
  await expect(other).toHaveURL('/login');
});

test('a sign-out waits for what another tab is still saving', async ({ page, context }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await signIn(page);
  await page.goto('/dashboard?tabId=integrations');
  const other = await context.newPage();
  await other.goto('/dashboard');
  let letGo = () => undefined as void;
  const held = new Promise<void>(resolve => (letGo = resolve));
  await page.route('**/favorite', async route => {
    if (route.request().method() === 'PATCH') await held;
    await route.continue();
  });
  const star = page.getByRole('button', { name: /(Add to|Remove from) favorites/ }).first();
  await star.click();
  await expect(star).toHaveAccessibleName(/^Remove from favorites: /);
  await star.click();

  await other.getByRole('button', { name: 'Account' }).click();
  await other.getByText('Sign out').click();
  await expect(login(page)).toBeVisible();
  const lastChange = page.waitForResponse(
    answer => answer.url().endsWith('/favorite') && answer.request().method() === 'DELETE',
  );
  letGo();
  expect((await lastChange).status()).toBe(204);
});

/** Signs in on another device. */
async function post(page: Page, path: string, data: object) {
  const answer = await page.request.post(`/main/v1/users/${path}`, { data });
  return ((await answer.json()) as { data: { accessToken: string; loginToken: string } }).data;
}

/** As a link does that reaches the running app. */
const openLink = (page: Page, address: string) =>
  page.evaluate(link => {
    history.pushState(null, '', link);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

test('a link to another account asks first, and leaves nothing of the former one', async ({ page }) => {
  const { loginToken } = await post(page, 'login', { email: 'code@example.com', password: 'demo-password' });
  const session = await post(page, '2fa/auth', { loginToken, token: SECRETS.oneTimeCode });
  // Their figures are in dollars.
  await page.request.patch('/main/v1/users', {
    headers: { Authorization: `Bearer ${session.accessToken}` },
    data: { country: 'us', zephylBasketId: 227, language: 'en', timezone: 'America/New_York' },
  });
  const link = `/sso?u=${Buffer.from(JSON.stringify(session)).toString('base64url')}.e30.`;

  await signIn(page);
  await page.goto('/dashboard');
  const figures = page.locator('dashboard-chart');
  await expect(figures.getByText('€').first()).toBeVisible();

  const question = page.getByRole('dialog', { name: 'Switch account?' });
  await openLink(page, link);
  await expect(question.getByText('code@example.com')).toBeVisible();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(endsAt('/dashboard'));
  await expect(figures.getByText('€').first()).toBeVisible();

  await openLink(page, link);
  await question.getByRole('button', { name: 'Switch account' }).click();
  await expect(figures.getByText('$').first()).toBeVisible();
  await expect(figures.getByText('€')).toHaveCount(0);
  await expect(page).toHaveURL(endsAt('/dashboard'));
});

test.describe('with failures', () => {
  // Failed calls are logged, by names that the build has shortened.
  test.use({ expectedErrors: [/^(?!Uncaught)/] });

  test('an expired session leads to the sign-in page, which says why and leads back', async ({
    page,
    control,
  }) => {
    await signIn(page);
    await control({ expireTokens: true });
    await page.goto('/user/settings');
    await expect(login(page)).toBeVisible();
    await expect(page.getByText('session has ended')).toBeVisible();
    await fillIn(page, 'demo@example.com');
    await expect(page).toHaveURL('/user/settings');

    // The address that signs people out has left the history.
    await page.goBack();
    await expect(page).toHaveURL('about:blank');
    await page.goForward();
    await expect(page.getByRole('button', { name: 'Account', exact: true })).toBeVisible();
  });

  for (const [address, text] of [
    ['/login?status=user-deleted', 'Your account and all its data have been deleted'],
    ['/delete-account-confirmation', 'Your account has been deleted'],
  ] as const) {
    test(`whoever has deleted the account elsewhere keeps no menu at ${address}`, async ({ page }) => {
      await signIn(page);
      const session = await post(page, 'login', { email: 'demo@example.com', password: 'demo-password' });
      await page.request.put('/main/v1/users/delete', {
        headers: { Authorization: `Bearer ${session.accessToken}` },
        data: { hasAccepted: true },
      });
      await page.goto(address);
      await expect(page.getByText(text)).toBeVisible();
      await expect(page).toHaveURL(address);
      await expect(page.getByRole('button', { name: 'Account', exact: true })).toBeHidden();
    });
  }

  test('maintenance shows its page and ends with it', async ({ page, control }) => {
    await signIn(page);
    await control({ maintenance: true });
    await page.goto('/dashboard');
    const message = page.getByRole('heading', { name: "We'll be back soon" });
    await expect(message).toBeVisible();
    await expect(page.getByRole('navigation')).toHaveCount(0);
    await page.goto('/login');
    await expect(message).toBeVisible();

    await control({ maintenance: false });
    await page.getByRole('button', { name: 'Retry' }).click();
    await expect(page).toHaveURL(endsAt('/dashboard'));
    await expect(page.getByText('Get ready for your tax return')).toBeVisible();
  });

  test('the app opens although the settings fail to load', async ({ page, control }) => {
    await signIn(page);
    await control({ fail: { call: 'GET MAIN /v1/users', times: 9 } });
    await page.goto('/dashboard');
    await expect(page.getByText('Get ready for your tax return')).toBeVisible();
  });

  test('code that a lost connection held back comes when it is there again', async ({ page, context }) => {
    await signIn(page);
    const code = /\/signed-in-.*\.js$/;
    await page.route(code, route => route.abort());
    await page.goto('/dashboard?tabId=nft');
    const message = page.getByText('No internet connection found');
    await expect(message).toBeVisible();
    const newTry = page.waitForRequest(code);
    await page.getByRole('button', { name: 'Try again' }).click();
    await newTry;
    await expect(message).toBeVisible();

    await context.setOffline(true);
    await page.unroute(code);
    await context.setOffline(false);
    await expect(page).toHaveURL(endsAt('/dashboard?tabId=nft'));
    await expect(page.getByText('Get ready for your tax return')).toBeVisible();
  });
});

test.describe('on a German phone', () => {
  test.use({ locale: 'de-DE', expectedErrors: [/ERR_INTERNET_DISCONNECTED/] });

  test('after a lost connection people are where they were, with their language', async ({
    page,
    context,
  }) => {
    await signIn(page);
    await page.goto('/transactions?label=airdrop', { waitUntil: 'networkidle' });
    await page.getByRole('button', { name: 'Add transaction' }).click();
    const panel = page.getByRole('dialog', { name: 'Add transaction' });
    await panel.getByRole('button', { name: 'Label' }).click();
    await page.getByText('Airdrop', { exact: true }).last().click();
    const note = panel.getByRole('textbox', { name: 'note' });
    await note.fill('Half a sen');
    const address = page.url();
    // Comes a second after the page.
    await expect(page.locator('img[src*="no-internet"]')).toHaveJSProperty('naturalWidth', 600);

    await context.setOffline(true);
    await expect(page.getByText('No internet connection found')).toBeVisible();
    const picture = page.getByAltText('No internet connection');
    await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(600);
    // Neither reaches the panel beneath.
    await page.keyboard.press('Escape');
    await page.keyboard.type('x');

    await context.setOffline(false);
    await expect(picture).toHaveCount(0);
    await expect(note).toBeFocused();
    await page.keyboard.type('tence');
    await expect(note).toHaveValue('Half a sentence');
    await expect(page).toHaveURL(address);
  });
});
