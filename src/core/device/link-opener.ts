/** Opens a page outside of the app in the way of the platform. */
export abstract class LinkOpener {
  abstract open(url: string, newWindow?: boolean): void;
}
