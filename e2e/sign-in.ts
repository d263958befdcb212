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
  // Any file of the same origin will do: the store belongs to the origin.
  await page.goto('/assets/images/app-icon.svg');
  await page.evaluate(
    record => localStorage.setItem('qy-main-app', record),
    JSON.stringify({ user: { credentials: data } }),
  );
}
