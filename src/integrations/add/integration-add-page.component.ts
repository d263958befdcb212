import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { IntegrationAddService } from './integration-add.service';

/** The area in which integrations are added: its pages share one catalogue and one saving state. */
@Component({
  selector: 'integration-add-page',
  imports: [RouterOutlet],
  template: ` <div [class.mt-4]="isOnboarding()"><router-outlet /></div> `,
  host: { class: 'block' },
  providers: [IntegrationAddService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddPageComponent {
  private readonly addService = inject(IntegrationAddService);

  /**
   * From the data of the route alone. The router also binds the query, and an exchange's sign-on comes back with a text
   * "false", so both routes name it.
   */
  readonly isOnboarding = input<boolean>();

  constructor() {
    this.addService.loadCatalogue();
    effect(() => this.addService.setIsOnboardingEvent$.next(this.isOnboarding() === true));
  }
}
