import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardFooterComponent } from '@design-system/display/card/card-footer.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TranslatePipe } from '@ngx-translate/core';

/** What an address without a page shows. */
@Component({
  selector: 'ui-not-found',
  imports: [
    DsButtonComponent,
    DsCardBodyComponent,
    DsCardComponent,
    DsCardFooterComponent,
    DsCardHeaderComponent,
    PageHeadingDirective,
    TranslatePipe,
  ],
  template: `
    <ds-card>
      <ds-card-header>
        <h1 class="text-lg font-semibold">{{ 'notFound.heading' | translate }}</h1>
      </ds-card-header>
      <ds-card-body>{{ 'notFound.info.loggedIn' | translate }}</ds-card-body>
      <ds-card-footer>
        <ds-button (handleClick)="goToDashboard()">{{ 'action.takeMeBack.loggedIn' | translate }}</ds-button>
      </ds-card-footer>
    </ds-card>
  `,
  host: { class: 'mx-auto block w-full max-w-[416px]' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotFoundComponent {
  private readonly navigation = inject(NavigationService);

  protected goToDashboard(): void {
    this.navigation.changeUrlEvent$.next({ url: NavigationRoutes.Dashboard });
  }
}
