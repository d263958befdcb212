// As in the signed-in client: nothing of the design system loads later, when a test may be over.
import { allIcons } from '@design-system/icons/first-icons';
import { iconRegistry } from '@design-system/icons/icon-registry';
import '@design-system/preload';

allIcons.set(iconRegistry);

// This plug-in belongs to Capacitor's own code, and remembers from then on whether the phone has it.
Object.assign(globalThis, {
  Capacitor: { PluginHeaders: [{ name: 'SystemBars', methods: [{ name: 'setStyle', rtype: 'promise' }] }] },
});

/** What the pages' code expects of a browser and jsdom lacks. Observers never report here: tests that need them bring their own. */
class SilentObserver {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
  takeRecords(): [] {
    return [];
  }
}

const missing: Record<string, unknown> = {
  ResizeObserver: SilentObserver,
  IntersectionObserver: SilentObserver,
  matchMedia: (media: string) => ({
    matches: false,
    media,
    onchange: null,
    addEventListener: () => undefined,
    removeEventListener: () => undefined,
    addListener: () => undefined,
    removeListener: () => undefined,
    dispatchEvent: () => false,
  }),
  DataTransfer: class {
    readonly items: { add(file: File): void };
    readonly files: File[] = [];
    constructor() {
      this.items = { add: file => void this.files.push(file) };
    }
  },
};

for (const [name, value] of Object.entries(missing)) {
  if (!Reflect.get(globalThis, name)) {
    Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
  }
}

Element.prototype.scrollIntoView ??= () => undefined;
Element.prototype.scrollTo ??= () => undefined;
document.elementFromPoint ??= () => null;
HTMLDialogElement.prototype.showModal ??= function (this: HTMLDialogElement) {
  this.open = true;
};
HTMLDialogElement.prototype.close ??= function (this: HTMLDialogElement) {
  this.open = false;
};
