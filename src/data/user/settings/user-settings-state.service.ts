import { DOCUMENT, Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { LocalizationService } from '@core/localisation/localization.service';
import { SessionEndService } from '@core/session/session-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { TranslationService } from '@core/translations/translation.service';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { UserTheme } from '@core/vocabulary/user';
import { UserDataService } from '@data/user/account/user-data.service';
import { rxState } from '@rx-angular/state';
import { Subject, distinctUntilChanged, filter, map, skipWhile, switchMap, takeUntil, timer } from 'rxjs';
import type { UserSettings, UserSetupSettings } from './user-settings';
import type { UserSettingsEdit } from './user-settings-edit';
import { toSavedMembers } from './user-settings-edit';
import { UserSettingsSaveService } from './user-settings-save.service';

const RETRY_PAUSE_MS = 10_000;

interface UserSettingsState {
  loading: boolean;
  data: UserSettings | null;
  currentTheme: UserTheme;
}

/** The signed-in user's settings; language, formats and theme of the app follow them. */
@Injectable({ providedIn: 'root' })
export class UserSettingsStateService extends CacheService {
  private readonly document = inject(DOCUMENT);
  private readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;
  private readonly userDataService = inject(UserDataService);
  private readonly saveService = inject(UserSettingsSaveService);
  private readonly order = inject(ChangeOrderService);
  private readonly localizationService = inject(LocalizationService);
  private readonly translationService = inject(TranslationService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly cache = this.createCache('data', CACHE_LIFETIME_MS);
  private readonly state = rxState<UserSettingsState>(({ set }) =>
    set({ loading: false, data: null, currentTheme: UserTheme.Light }),
  );

  /** A listener is told once when there are settings: at once, or after the next load that succeeds. */
  readonly loadSettingsEvent$ = new Subject<Subject<void> | void>();
  readonly invalidateSettingsCacheEvent$ = new Subject<void>();
  readonly setCurrentThemeEvent$ = new Subject<UserTheme>();
  readonly updateUserSettingsEvent$ = new Subject<UserSettingsEdit>();
  readonly saveUserSetupEvent$ = new Subject<UserSetupSettings>();

  // All outcomes come before the state changes: whoever hears one still sees the former settings.
  /** Hands back the very change that was saved. */
  readonly settingsUpdatedListener$ = new Subject<UserSettingsEdit>();
  readonly saveSetupSuccessListener$ = new Subject<void>();
  /** The failures carry what the server or the connection said. */
  readonly settingsLoadFailureListener$ = new Subject<unknown>();
  readonly settingsUpdateFailureListener$ = new Subject<{ request: UserSettingsEdit; error: unknown }>();
  readonly saveSetupFailureListener$ = new Subject<unknown>();

  /** Silent until there are settings; null when the user has gone. */
  readonly settings$ = this.state.select('data').pipe(skipWhile(settings => !settings));
  readonly isSetUpCompleted$ = this.settings$.pipe(
    filter(settings => !!settings),
    map(({ setupCompleted }) => setupCompleted),
    distinctUntilChanged(),
  );
  readonly userChosenAsset$ = this.settings$.pipe(map(settings => settings?.chosenAsset ?? null));
  readonly loading$ = this.state.select('loading');
  readonly theme$ = this.state.select('currentTheme');

  private readonly waitingListeners = new Set<Subject<void>>();
  /** Without an outcome so far, oldest first. */
  private waitingEdits: readonly UserSettingsEdit[] = [];

  constructor() {
    super();
    this.serveLoads();
    this.serveChanges();
    this.serveSetup();
    this.effects.register(this.setCurrentThemeEvent$, theme =>
      this.state.set({ currentTheme: theme === UserTheme.Dark ? theme : UserTheme.Light }),
    );
    this.effects.register(this.theme$, theme => {
      const { classList } = this.document.body;
      classList.toggle('dark', theme === UserTheme.Dark);
      classList.toggle('light', theme !== UserTheme.Dark);
    });
    const language$ = this.state.select('data').pipe(
      map(settings => settings?.language),
      distinctUntilChanged(),
    );
    this.effects.register(language$, language => {
      if (language) this.translationService.setLanguageEvent$.next(language);
    });
    this.requests.onSessionEnd(() => {
      this.clearCaches();
      this.waitingListeners.clear();
      // The theme stays: the sign-in page should not flash.
      this.state.set({ loading: false, data: null });
    });
  }

  private serveLoads(): void {
    // Before the load itself, which may answer at once.
    this.effects.register(this.loadSettingsEvent$, listener => {
      if (!listener) return;
      if (this.cache.isValid()) {
        listener.next();
      } else {
        this.waitingListeners.add(listener);
      }
    });
    this.requests.cached(this.cache, this.loadSettingsEvent$, {
      start: () => this.state.set({ loading: true }),
      request: () => this.userDataService.getUser(),
      success: data => {
        this.takeWaitingListeners().forEach(listener => listener.next());
        // It may lack what is being saved, and would undo it on the screen. Another load follows the last save.
        if (this.waitingEdits.length && this.state.get('data')) {
          this.state.set({ loading: false });
          return;
        }
        this.setCurrentThemeEvent$.next(data.preferences.theme);
        this.localizationService.setUserLocaleAndTimezoneAndAsset(
          data.language,
          data.timezone,
          data.chosenAsset,
        );
        this.state.set({ loading: false, data });
      },
      failure: error => {
        console.error(error);
        this.takeWaitingListeners();
        this.state.set({ loading: false });
        this.settingsLoadFailureListener$.next(error);
      },
    });
    this.effects.register(this.invalidateSettingsCacheEvent$, () => this.cache.invalidate());
    // Amounts have no currency without settings, and after a change the former ones are wrong: do not leave it at that
    // until the cache's next reload.
    const retry$ = this.settingsLoadFailureListener$.pipe(
      switchMap(() => timer(RETRY_PAUSE_MS).pipe(takeUntil(this.sessionEnd$))),
    );
    this.effects.register(retry$, () => this.loadSettingsEvent$.next());
  }

  /**
   * What was saved is told and shown when no change waits any more: a form that is filled in between loses what was
   * typed since.
   */
  private serveChanges(): void {
    let saved: UserSettingsEdit[] = [];
    let unshown: Partial<UserSettings> = {};
    const withUnshown = () => {
      const data = this.state.get('data');
      return data && { ...data, ...unshown };
    };
    const end = (edit: UserSettingsEdit) => {
      this.waitingEdits = this.waitingEdits.filter(other => other !== edit);
      if (this.waitingEdits.length) return;
      saved.forEach(each => this.settingsUpdatedListener$.next(each));
      this.cache.invalidate();
      this.state.set({ loading: false, data: withUnshown() });
      saved = [];
      unshown = {};
    };
    /** The settings as they will be when all that was edited before is saved. */
    const getHeld = (edit: UserSettingsEdit) =>
      this.waitingEdits
        .slice(0, this.waitingEdits.indexOf(edit))
        .reduce((held, earlier) => held && { ...held, ...toSavedMembers(held, earlier) }, withUnshown());
    const getNames = (edit: UserSettingsEdit) => Object.keys({ ...edit, ...edit.preferences });
    this.requests.write(this.updateUserSettingsEvent$, getNames, {
      start: edit => (this.waitingEdits = [...this.waitingEdits, edit]),
      request: edit =>
        this.saveService.save(
          edit,
          () => getHeld(edit),
          settings => {
            // Those of a former session are nobody's any more.
            if (this.waitingEdits.includes(edit)) unshown = settings;
          },
        ),
      success: (members, edit) => {
        saved.push(edit);
        unshown = { ...unshown, ...members };
        end(edit);
      },
      failure: (error, edit) => {
        console.error(error);
        this.settingsUpdateFailureListener$.next({ request: edit, error });
        end(edit);
      },
    });
    this.requests.onSessionEnd(() => {
      this.waitingEdits = [];
      saved = [];
      unshown = {};
    });
  }

  private serveSetup(): void {
    this.requests.write(this.saveUserSetupEvent$, () => 'setup', {
      start: () => this.state.set({ loading: true }),
      request: setup => this.userDataService.setSetupSettings(setup).pipe(this.order.inOrder('settings')),
      success: data => {
        this.saveSetupSuccessListener$.next();
        // Starts a load, at whose end `loading` falls.
        this.cache.invalidate();
        this.state.set({ data, currentTheme: data.preferences.theme });
      },
      failure: error => {
        console.error(error);
        this.state.set({ loading: false });
        this.saveSetupFailureListener$.next(error);
      },
    });
  }

  private takeWaitingListeners(): Subject<void>[] {
    const listeners = [...this.waitingListeners];
    this.waitingListeners.clear();
    return listeners;
  }
}
