import { expect, test } from './test';

test.use({ locale: 'de-AT' });

test('the first page speaks the language of the device', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Willkommen zurück' })).toBeVisible();
});

test('a dark app is dark from its first picture on', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('qy-theme', '2'));
  const code = '**/main-*.js';
  await page.route(code, () => undefined);
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.locator('body')).toHaveClass('dark');

  await page.unroute(code);
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Willkommen zurück' })).toBeVisible();
  await expect(page.locator('body')).toHaveClass('dark');
});

for (const address of ['/login', '/register', '/404']) {
  test(`${address} loads no code of the signed-in pages`, async ({ page }) => {
    const files: string[] = [];
    page.on('request', request => files.push(request.url()));
    await page.goto(address, { waitUntil: 'networkidle' });
    expect(files.filter(file => file.includes('/signed-out-'))).not.toEqual([]);
    expect(files.filter(file => file.includes('/signed-in-'))).toEqual([]);
  });
}
