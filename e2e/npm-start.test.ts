import { startServer } from './server';
import { expect, test } from './test';

test('npm start prints an address that shows the client', async ({ page }) => {
  // It builds first.
  test.setTimeout(180_000);
  const server = await startServer(['scripts/start.mjs'], /Quillory +(\S+)/);
  await page.goto(server.found);
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeVisible({ timeout: 30_000 });
  server.end();
});
