import { Injectable, inject } from '@angular/core';
import { LostAnswersService } from '@core/errors/lost-answers.service';
import { injectEffects } from '@core/state/effects';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, filter, merge } from 'rxjs';

/** Switches the second factor by its panels. The settings follow, also when the page with the switch was left. */
@Injectable({ providedIn: 'root' })
export class TwoFaService {
  private readonly modalService = inject(ModalService);
  private readonly twoFaState = inject(TwoFaStateService);
  private readonly settingsState = inject(UserSettingsStateService);
  private readonly effects = injectEffects();

  /** The wanted state. */
  readonly twoFaToggleEvent$ = new Subject<boolean>();

  constructor() {
    this.effects.register(this.twoFaToggleEvent$, isWanted =>
      isWanted
        ? this.modalService.openLazy(() =>
            import('../two-fa/enable-two-fa.component').then(file => file.EnableTwoFaComponent),
          )
        : this.modalService.openLazy(() =>
            import('../two-fa/disable-two-fa.component').then(file => file.DisableTwoFaComponent),
          ),
    );
    const switched$ = merge(
      this.twoFaState.enableTwoFaSuccessEvent$,
      this.twoFaState.disableTwoFaSuccessEvent$,
      // It may have worked.
      inject(LostAnswersService).lostAnswer$.pipe(filter(({ url }) => !!url?.endsWith('/users/2fa'))),
    );
    this.effects.register(switched$, () => this.settingsState.invalidateSettingsCacheEvent$.next());
  }
}
