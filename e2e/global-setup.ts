import { findBrowser } from '../scripts/browser.mjs';

/** Unpacking a browser takes a while and must happen once, so the path is found here and handed on. */
export default function globalSetup(): void {
  process.env.E2E_BROWSER = JSON.stringify(findBrowser());
}
