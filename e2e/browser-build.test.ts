import type { Page } from '@playwright/test';
import encodeQrCode from 'qr';
import { SECRETS } from '../backend/users/secrets';
import { endsAt } from './ends-at';
import { expect, test } from './own-backend';
import { signIn } from './sign-in';

const ADDRESS = '0x52908400098527886E0F7030069857D2E4169EE7';

test.use({ clientDir: 'dist/web-local', viewport: { width: 1280, height: 800 } });

/** Puts a camera into the next pages, before which somebody holds a QR code. Returns whether it is on. */
async function holdCode(page: Page, text: string): Promise<() => Promise<boolean>> {
  await page.addInitScript(
    code => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
      const camera = canvas.captureStream();
      const draw = () => {
        const context = canvas.getContext('2d');
        context?.clearRect(0, 0, 640, 480);
        code.forEach((row, y) =>
          row.forEach((isDark, x) => {
            Object.assign(context ?? {}, { fillStyle: isDark ? 'black' : 'white' });
            context?.fillRect(100 + x * 7, 50 + y * 7, 7, 7);
          }),
        );
      };
      // The stream shows only what is drawn while it runs.
      setInterval(draw, 50);
      const mediaDevices = {
        enumerateDevices: () => Promise.resolve([{ kind: 'videoinput' }]),
        getUserMedia: () => Promise.resolve(camera),
      };
      Object.defineProperty(navigator, 'mediaDevices', { value: mediaDevices });
      Object.assign(window, { camera });
    },
    encodeQrCode(text, 'raw'),
  );
  return () => page.evaluate(() => (window as unknown as { camera: MediaStream }).camera.active);
}

test('connects the accounts of MetaMask', async ({ page }) => {
  await signIn(page);
  await page.addInitScript(address => {
    Object.assign(window, { ethereum: { isMetaMask: true, request: () => Promise.resolve([address]) } });
  }, '0xde709f2102306220921060314715629080e2fb77');
  await page.goto('/integration/add');
  await page.getByRole('link', { name: 'MetaMask' }).click();
  await page.getByRole('button', { name: 'Connect' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('My fox');
  const goOn = page.getByRole('button', { name: 'Continue' });
  await goOn.click();
  await expect(page.getByRole('checkbox', { name: 'Polygon' })).toBeChecked();
  await goOn.click();
  await expect(page.locator('dashboard-integrations-tab').getByText('My fox')).toBeVisible();
});

test('reads an address from a QR code, and turns the camera off', async ({ page }) => {
  await signIn(page);
  const isCameraOn = await holdCode(page, `ethereum:${ADDRESS}@1?value=1`);
  await page.goto('/integration/add/blockchain?blockchainId=19');
  await page.getByRole('button', { name: 'Scan QR code' }).click();
  await expect(page.getByRole('textbox', { name: 'Wallet address' })).toHaveValue(ADDRESS);
  expect(await isCameraOn()).toBe(false);
});

test('opens a help article in a new tab', async ({ page, context }) => {
  await context.route('https://help.quillory.example/**', route => route.fulfill({ body: 'An article' }));
  await signIn(page);
  await page.goto('/dashboard?tabId=integrations');
  const article = context.waitForEvent('page');
  await page.getByRole('button', { name: 'More actions' }).first().click();
  await page.getByRole('menuitem', { name: 'Open guide' }).click();
  await expect((await article).getByText('An article')).toBeVisible();
  await expect(page).toHaveURL(/dashboard/);
});

test('keeps the link for a new password in the address', async ({ page }) => {
  const address = `/reset-password/${SECRETS.resetToken}`;
  await page.goto(address);
  await page.getByRole('textbox', { name: 'Password' }).fill('another-password');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Your new password is set')).toBeVisible();
  await expect(page).toHaveURL(address);
});

test('signs in through a provider in the same tab', async ({ page, context }) => {
  await page.goto('/login');
  await page.getByRole('button', { name: 'google' }).click();
  await expect(page).toHaveURL(endsAt('/dashboard'));
  expect(context.pages()).toHaveLength(1);
});

test('a filter can be searched as soon as it opens', async ({ page }) => {
  await signIn(page);
  await page.goto('/transactions');
  await page.getByRole('button', { name: 'Asset', exact: true }).click();
  await expect(page.getByRole('textbox', { name: 'Search' })).toBeFocused();
});

test('shows what holds now while the browser translates the page', async ({ page }) => {
  await signIn(page);
  await page.goto('/dashboard');
  const search = page.getByRole('textbox', { name: 'Search' });
  const count = page.getByText('Results: 1');
  await search.fill('Solana');
  await expect(count).toBeAttached();
  // As Chrome does it: a font takes the place of each text.
  await page.evaluate(() => {
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) texts.push(walker.currentNode as Text);
    for (const text of texts) {
      const font = document.createElement('FONT');
      font.append(text.data);
      text.replaceWith(font);
    }
  });
  await page.getByRole('button', { name: 'Switch between' }).click();
  await expect(page.locator('dashboard-chart')).toContainText(/\d BTC/);
  await search.clear();
  await expect(count).not.toBeAttached();
});
