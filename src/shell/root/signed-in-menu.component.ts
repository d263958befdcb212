import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { getInitial } from '@core/records/initial';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { DisabledState } from '@core/vocabulary/layout';
import { GlobalStore } from '@data/store/global-store';
import { MenuBarComponent } from '@ui/menu/menu-bar/menu-bar.component';
import { map } from 'rxjs';
import { AppService } from './app.service';

/** The menu of a signed-in user. It loads after the sign-in, and the whole data layer with it. */
@Component({
  selector: 'app-signed-in-menu',
  imports: [InTurnDirective, MenuBarComponent],
  template: `
    <ui-menu-bar
      *qyInTurn
      [userInitials]="userInitials()"
      [isSetUpCompleted]="isSetUpCompleted()"
      [isAgent]="isAgent()"
      [userTheme]="userTheme()"
      [hideBottomBar]="hideBottomBar()"
      [disabledState]="isInitialImportRunning() ? State.LOADING : null"
      [isCalculationInProgress]="calculation().isPollingRunning || calculation().loading"
      [calculationStatus]="calculation().status"
      [lastSuccessfulCalculationDate]="calculation().lastSuccessfulCalculationDate"
      (calculate)="store.startCalculationEvent$.next()"
      (logout)="store.logout$.next()"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignedInMenuComponent {
  protected readonly store = inject(GlobalStore);
  private readonly navigationService = inject(NavigationService);
  protected readonly isInitialImportRunning = inject(IS_INITIAL_IMPORT_RUNNING);

  readonly hideBottomBar = input(false);

  private readonly hasIntegrations = toSignal(this.store.userIntegrationsAvailability$, {
    requireSync: true,
  });
  protected readonly isAgent = toSignal(this.store.isAgent$, { requireSync: true });
  protected readonly userTheme = toSignal(this.store.userTheme$, { requireSync: true });
  protected readonly calculation = toSignal(this.store.calculationState$, { requireSync: true });
  protected readonly userInitials = toSignal(
    this.store.userSettings$.pipe(
      map(settings => getInitial(settings?.firstname || settings?.lastname || settings?.email || '')),
    ),
    { initialValue: '' },
  );
  protected readonly isSetUpCompleted = computed(
    () => this.hasIntegrations() && !this.navigationService.activeUrl().startsWith(NavigationRoutes.Setup),
  );

  protected readonly State = DisabledState;

  constructor() {
    // Nobody else asks for it: it listens from now on, whatever is shown.
    inject(AppService);
  }
}
