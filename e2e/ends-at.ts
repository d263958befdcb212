/** What the dashboard writes into its address by itself: the tab shown, and how its list was left. */
const OWN_PARAMS = ['tabId', 'sortKey', 'isFavorite', 'hasError', 'isGalleryActive'];

/** For `toHaveURL`: the page and whatever else an address names. */
export const endsAt = (address: string) => (url: URL) => {
  const [wanted, found] = [new URL(address, url), new URL(url)];
  if (wanted.pathname === '/dashboard') {
    for (const { searchParams } of [wanted, found]) OWN_PARAMS.forEach(name => searchParams.delete(name));
  }
  return wanted.href === found.href;
};
