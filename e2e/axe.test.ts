import axe from 'axe-core';
import { signIn } from './sign-in';
import { expect, test } from './test';

const ROW = 'ui-row-header > button';

/** Where axe looks, what is opened there first, and what shows then. */
const PLACES = [
  ['/dashboard', `dashboard-holdings-table-item ${ROW}`, 'dashboard-holding-details'],
  ['/dashboard?tabId=insights', 'ds-bar-chart button', 'dashboard-insights-activity-details'],
  ['/transactions?status=linked', ROW, 'transaction-details-panel'],
  ['/transactions', 'text="Add transaction"', 'transaction-form'],
  ['/reports', '[role=combobox]', '[role=option]'],
  ['/unrealized', ROW, 'optimization-unrealized-integration-item'],
] as const;

// So high that nothing waits for the scroll.
test.use({ viewport: { width: 390, height: 3000 } });

for (const [path, opener, shown] of PLACES) {
  test(`axe finds nothing on ${path}, with ${shown}`, async ({ page }) => {
    await signIn(page);
    await page.goto(path);
    await page.locator(opener).first().press('Enter');
    await expect(page.locator(shown).first()).toBeVisible();
    // It can't judge colours that still change, or text above another element, as the button behind each row.
    const content = `${ROW} { inset: auto } * { transition: none !important; animation: none !important }`;
    await page.addStyleTag({ content });
    await page.evaluate(axe.source);
    for (const theme of ['', 'dark']) {
      const faults = await page.evaluate(async className => {
        document.body.className = className;
        const { violations } = await (window as unknown as { axe: typeof axe }).axe.run();
        return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
      }, theme);
      expect(faults).toEqual([]);
    }
  });
}
