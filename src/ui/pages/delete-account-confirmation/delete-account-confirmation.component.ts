import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardFooterComponent } from '@design-system/display/card/card-footer.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The end of the way out: the account is gone. */
@Component({
  selector: 'ui-delete-account-confirmation',
  imports: [
    DsButtonComponent,
    DsCardComponent,
    DsCardFooterComponent,
    DsCardHeaderComponent,
    PageHeadingDirective,
    TranslatePipe,
  ],
  template: `
    <ds-card>
      <ds-card-header [hasBorder]="false">
        <h1 class="text-lg font-semibold">{{ 'account.successfullyDeleted' | translate }}</h1>
      </ds-card-header>
      <ds-card-footer>
        <ds-button (handleClick)="goToRegistration()">{{ 'account.createNewAccount' | translate }}</ds-button>
      </ds-card-footer>
    </ds-card>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteAccountConfirmationComponent {
  private readonly navigationService = inject(NavigationService);

  protected goToRegistration(): void {
    this.navigationService.changeUrlEvent$.next({ url: NavigationRoutes.Register });
  }
}
