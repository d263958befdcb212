import { DOCUMENT, Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { environment } from '@core/environment/environment';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { Breakpoint } from '@core/vocabulary/layout';
import type * as MessengerModule from '@intercom/messenger-js-sdk';
import { Subject, distinctUntilChanged, from, fromEvent, map, merge, of } from 'rxjs';

type Messenger = typeof MessengerModule;

export interface ChatUser {
  userId: string;
  email: string;
  name: string;
}

const minLauncherWidth: number = Breakpoint.DesktopXl;
const backdropClass = 'intercom-blurred-backdrop';
/** The messenger builds the element behind it only while it opens. */
const backdropDelay = 100;
/** In ms: nobody tells when the messenger's script is blocked. */
const openLimit = 10_000;

/** The build puts all functions into `default`, unit tests have them beside it. */
async function loadMessenger(): Promise<Messenger> {
  const file: Partial<Messenger> = await import('@intercom/messenger-js-sdk');
  return (file.boot ? file : file.default) as Messenger;
}

/**
 * The support chat. Its code loads when the first user signs in, and never in a deployment without a chat. On wide
 * windows the messenger shows its own button; elsewhere the menus open it.
 */
@Injectable({ providedIn: 'root' })
export class IntercomService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(environment);
  private readonly isPhoneBuild = injectIsPhoneBuild();
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });
  private readonly layers = inject(ClosableLayersService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();

  readonly initializeIntercomEvent$ = new Subject<ChatUser>();
  readonly logoutIntercomEvent$ = new Subject<void>();
  readonly setLanguageEvent$ = new Subject<string>();

  private readonly initialized = signal(false);
  readonly isInitialized = this.initialized.asReadonly();
  readonly visible = computed(() => this.isInitialized() && this.hasRoomForLauncher());

  private readonly hasRoomForLauncher = computed(() => this.windowWidth() >= minLauncherWidth);
  /** Only between the start and the end of a user's chat. */
  private messenger: Messenger | null = null;
  private language: 'de' | 'en' | undefined;
  private backdropTimer: ReturnType<typeof setTimeout> | undefined;
  private openTimer: ReturnType<typeof setTimeout> | undefined;
  private leaveLayers: (() => void) | undefined;

  constructor() {
    // One stream for both, so that a sign-out also ends a chat whose code is still loading.
    const user$ = merge(this.initializeIntercomEvent$, this.logoutIntercomEvent$.pipe(map(() => null)));
    this.requests.newest(user$, {
      request: user => (user && this.environment.supportChatId ? from(loadMessenger()) : of(null)),
      success: (messenger, user) => (messenger && user ? this.start(messenger, user) : this.end()),
      failure: error => console.error(error),
    });
    this.effects.register(this.setLanguageEvent$.pipe(distinctUntilChanged()), language => {
      this.language = language.toLowerCase().includes('de') ? 'de' : 'en';
      this.messenger?.update({ language_override: this.language });
    });
    this.effects.register(inject(BreakpointService).windowWidth$, width => {
      if (width) {
        this.messenger?.update({ hide_default_launcher: !this.hasRoomForLauncher() });
      }
    });
    this.effects.register(fromEvent(this.document, 'click'), ({ target }) =>
      this.closeOnClickOutside(target),
    );
  }

  openChat(): void {
    clearTimeout(this.openTimer);
    this.openTimer = setTimeout(() => this.failureSnackbar.show('support-chat', null), openLimit);
    this.messenger?.show();
  }

  closeChat(): void {
    this.messenger?.hide();
  }

  private start(messenger: Messenger, { userId, email, name }: ChatUser): void {
    const settings = {
      app_id: this.environment.supportChatId,
      user_id: userId,
      email,
      name: name.trim() || email,
      hide_default_launcher: !this.hasRoomForLauncher(),
      ...(this.language && { language_override: this.language }),
    };
    // The first call brings the messenger into the page; it ignores all later ones.
    if (this.isInitialized()) {
      messenger.boot(settings);
    } else {
      messenger.Intercom(settings);
    }
    messenger.onShow(() => {
      this.onClosed();
      this.leaveLayers = this.layers.add({ close: () => this.closeChat() });
      this.backdropTimer = setTimeout(() => this.toggleBackdrop(true), backdropDelay);
    });
    messenger.onHide(() => this.onClosed());
    this.messenger = messenger;
    this.initialized.set(true);
  }

  private end(): void {
    this.messenger?.update({ hide_default_launcher: true });
    this.messenger?.shutdown();
    this.messenger = null;
    this.onClosed();
  }

  private onClosed(): void {
    clearTimeout(this.openTimer);
    clearTimeout(this.backdropTimer);
    this.leaveLayers?.();
    this.toggleBackdrop(false);
  }

  private toggleBackdrop(shown: boolean): void {
    if (this.isPhoneBuild) {
      this.document.getElementById('intercom-container')?.classList.toggle(backdropClass, shown);
    }
  }

  private closeOnClickOutside(target: EventTarget | null): void {
    const frame = this.document.querySelector('.intercom-messenger-frame');
    if (frame && !(target instanceof Node && frame.contains(target))) {
      this.closeChat();
    }
  }
}
