/** Opens a page outside of the app in the way of the platform. */
export abstract class LinkOpener {
  /** A browser leaves the app for it, unless it is to open in a new window. Phones show it above the app either way. */
  abstract open(url: string, newWindow?: boolean): void;
}
