import { signIn } from './sign-in';
import { expect, test } from './test';

/** As their owners' scripts, with only what the app calls. */
const SCRIPTS = {
  'https://captcha.example/': `window.grecaptcha = {
    ready: callback => setTimeout(callback),
    execute: (siteKey, { action }) => Promise.resolve([siteKey, action].join()),
  };`,
  'https://www.googletagmanager.com/': 'window.hasTagManager = true;',
  'https://widget.intercom.io/': `{
    const waiting = window.Intercom.q;
    const frame = Object.assign(document.createElement('div'), { className: 'intercom-messenger-frame' });
    frame.textContent = 'How can we help?';
    const calls = { onShow: [], onHide: [] };
    window.Intercom = (method, callback) => {
      calls[method]?.push(callback);
      if (method === 'show') setTimeout(() => (document.body.append(frame), calls.onShow.forEach(call => call())));
      if (method === 'hide') (frame.remove(), calls.onHide.forEach(call => call()));
    };
    waiting.forEach(call => window.Intercom(...call));
  }`,
};

test.use({ expectedErrors: [/A fault of ours/] });

test('works with chat, captcha, tag manager and error reports', async ({ page, context }) => {
  await context.addInitScript(() =>
    Object.assign(window, {
      deployment: {
        recaptchaSiteKey: 'site',
        recaptchaApiURL: 'https://captcha.example/api.js?render=',
        googleAnalyticsKey: 'GTM-1',
        supportChatId: 'chat',
        sentryDsn: 'https://key@reports.example/1',
      },
    }),
  );
  for (const [address, body] of Object.entries(SCRIPTS)) {
    await context.route(`${address}**`, route => route.fulfill({ contentType: 'text/javascript', body }));
  }
  await context.route('https://reports.example/**', route => route.fulfill({ json: {} }));

  await page.goto('/forgot-password');
  await page.waitForFunction(() => 'hasTagManager' in window);
  await page.getByLabel('Email address').fill('demo@example.com');
  const request = page.waitForRequest(/resetPassword/);
  await page.getByRole('button', { name: 'Confirm' }).click();
  expect((await request).headers()['g-recaptcha-response']).toBe('site,resetPassword');

  await signIn(page);
  await page.goto('/dashboard');
  await page.getByRole('link', { name: 'Transactions' }).first().click();
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByRole('menuitem', { name: 'Ask support' }).click();
  const chat = page.getByText('How can we help?');
  await expect(chat).toBeVisible();
  await page.evaluate(() => history.back());
  await expect(chat).toBeHidden();
  await expect(page).toHaveURL(/transactions/);

  const report = page.waitForRequest(/reports\.example/);
  await page.evaluate(() =>
    setTimeout(() => {
      throw new Error('A fault of ours');
    }),
  );
  expect((await report).postData()).toContain('A fault of ours');
});
