/** Who sent the visitor: the page's address says so. */
export function getReferral(): string | null {
  return new URLSearchParams(window.location.search).get('referral') || null;
}
