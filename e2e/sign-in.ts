import type { Page } from '@playwright/test';

/** Signs in without the page for it, as if the app had been closed and opened again. */
export async function signIn(
  page: Page,
  email = 'demo@example.com',
  password = 'demo-password',
): Promise<void> {
  const answer = await page.request.post('/main/v1/users/login', {
    data: { email, password, loginAsEmail: '', app: 'qy-mobile-app', with2FA: true },
  });
  const { data } = (await answer.json()) as { data: object };
  const value = JSON.stringify({ user: { credentials: data } });
  const { origin } = new URL(answer.url());
  await page
    .context()
    .setStorageState({ cookies: [], origins: [{ origin, localStorage: [{ name: 'qy-main-app', value }] }] });
}
