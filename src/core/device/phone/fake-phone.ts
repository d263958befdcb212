import { Capacitor } from '@capacitor/core';

type Listener = (event: unknown) => void;

/** What the plug-ins of this folder call. */
const methods: Record<string, string[]> = {
  App: ['exitApp', 'minimizeApp'],
  AppsFlyerPlugin: ['initSDK', 'logEvent'],
  AppUpdate: ['getAppUpdateInfo', 'openAppStore'],
  BarcodeScanner: ['isSupported', 'checkPermissions', 'requestPermissions', 'startScan', 'stopScan'],
  BlobWriter: ['get_config'],
  Browser: ['open', 'close'],
  Clipboard: ['write'],
  Device: ['getInfo'],
  Filesystem: ['getUri'],
  Haptics: ['impact'],
  InAppReview: ['requestReview'],
  Keyboard: [],
  Network: ['getStatus'],
  Share: ['share'],
  SplashScreen: ['hide'],
  SystemBars: ['setStyle'],
};
const listenerMethods = [
  { name: 'addListener' },
  { name: 'removeListener', rtype: 'promise' },
  { name: 'removeAllListeners', rtype: 'promise' },
];

/**
 * For tests: makes the page believe that it runs in the native app. The plug-ins' own code runs; their calls end
 * here. A plug-in remembers where it was loaded: install the phone before the first call to it.
 */
export class FakePhone {
  /** Each call as "Plugin.method" and its options, listeners left out. */
  readonly calls: [string, unknown?][] = [];
  /** What a call gives, by "Plugin.method"; a thrown error makes it fail. */
  answers: Record<string, (options: unknown) => unknown> = {};
  private readonly listeners = new Map<string, { event: string; listener: Listener }>();

  install(platform: 'ios' | 'android'): this {
    this.remove();
    Object.assign(
      globalThis,
      platform === 'android' ? { androidBridge: {} } : { webkit: { messageHandlers: { bridge: {} } } },
    );
    Object.assign(Capacitor, {
      PluginHeaders: Object.entries(methods).map(([name, own]) => ({
        name,
        methods: [...listenerMethods, ...own.map(method => ({ name: method, rtype: 'promise' }))],
      })),
      nativePromise: (plugin: string, method: string, options: unknown) => this.call(plugin, method, options),
      nativeCallback: (
        plugin: string,
        _: string,
        { eventName }: { eventName: string },
        listener: Listener,
      ) => {
        const id = `${plugin}.${eventName}.${this.listeners.size}`;
        this.listeners.set(id, { event: `${plugin}.${eventName}`, listener });
        return id;
      },
    });
    return this;
  }

  remove(): void {
    Reflect.deleteProperty(globalThis, 'androidBridge');
    Reflect.deleteProperty(globalThis, 'webkit');
  }

  /** Sends an event of a plug-in, named "Plugin.event", and tells whether anybody listened. */
  emit(event: string, data?: unknown): boolean {
    const listeners = [...this.listeners.values()].filter(entry => entry.event === event);
    listeners.forEach(({ listener }) => listener(data));
    return listeners.length > 0;
  }

  // eslint-disable-next-line @typescript-eslint/require-await -- a throwing answer must become a failed call
  private async call(plugin: string, method: string, options: unknown): Promise<unknown> {
    if (method === 'removeListener') {
      this.listeners.delete((options as { callbackId: string }).callbackId);
      return undefined;
    }
    if (method === 'removeAllListeners') {
      [...this.listeners.keys()]
        .filter(id => id.startsWith(`${plugin}.`))
        .forEach(id => this.listeners.delete(id));
      return undefined;
    }
    const name = `${plugin}.${method}`;
    this.calls.push(options === undefined ? [name] : [name, options]);
    return this.answers[name]?.(options);
  }
}
