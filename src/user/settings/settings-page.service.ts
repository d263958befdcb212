import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import type { UserSettingsEdit } from '@data/user/settings/user-settings-edit';
import { Subject, distinctUntilChanged, filter, map, takeWhile } from 'rxjs';
import { SettingsWrapperService } from './settings-wrapper.service';
import type { UserSettingsChange, UserSettingsForm } from './user-settings-change';

/** The settings while a page shows them: the load at its start, and how the changes of its cards go. */
@Injectable()
export class SettingsPageService {
  private readonly settingsWrapper = inject(SettingsWrapperService);
  private readonly effects = injectEffects();

  readonly userSettingsChangedEvent$ = new Subject<UserSettingsChange>();

  readonly userSettings = toSignal(this.settingsWrapper.userSettings$);
  readonly userSettingsLoading = toSignal(this.settingsWrapper.userSettingsLoading$, { requireSync: true });
  /** Later loads don't count: placeholders would take the field from under a typing hand. */
  private readonly isOpening = toSignal(
    this.settingsWrapper.userSettingsLoading$.pipe(takeWhile(Boolean, true)),
    { requireSync: true },
  );
  readonly loadingInitialData = computed(() => this.isOpening() || !this.userSettings());
  /** Settings that are gone again have not failed: the user leaves. */
  readonly hasLoadFailed = computed(() => !this.isOpening() && this.userSettings() === undefined);
  readonly languageOptions = toSignal(
    this.settingsWrapper.supportedLanguages$.pipe(map(({ data = [] }) => data)),
    { requireSync: true },
  );

  private readonly changesUnderWay = signal<readonly UserSettingsChange[]>([]);
  /** The card that was changed last, until its change has an outcome. */
  readonly pendingForm = computed(() => this.changesUnderWay().at(-1)?.trigger ?? null);
  /** The last failed change of each card. */
  readonly failedChanges = signal<Partial<Record<UserSettingsForm, UserSettingsChange>>>({});

  constructor() {
    const { settingsUpdatedListener$, settingsUpdateFailureListener$, userSettings$ } = this.settingsWrapper;
    this.effects.register(this.userSettingsChangedEvent$, change => {
      this.changesUnderWay.update(changes => [...changes, change]);
      this.settingsWrapper.updateUserSettingsEvent$.next(change.value);
    });
    this.effects.register(settingsUpdatedListener$, edit => this.end(edit));
    this.effects.register(settingsUpdateFailureListener$, ({ request }) => {
      const change = this.end(request);
      if (change) this.failedChanges.update(failed => ({ ...failed, [change.trigger]: change }));
    });
    const theme$ = userSettings$.pipe(
      filter(settings => !!settings),
      map(({ preferences }) => preferences.theme),
      distinctUntilChanged(),
    );
    this.effects.register(theme$, theme => this.settingsWrapper.setCurrentThemeEvent$.next(theme));
  }

  load(): void {
    this.settingsWrapper.loadSettingsEvent$.next();
  }

  private end(edit: UserSettingsEdit): UserSettingsChange | undefined {
    const ended = this.changesUnderWay().find(({ value }) => value === edit);
    this.changesUnderWay.update(changes => changes.filter(change => change !== ended));
    return ended;
  }
}
