import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { UnrealizedAssetsComponent } from '../assets/unrealized-assets.component';
import { FilterOptionsService } from '../lists/filter-options.service';
import { UnrealizedAssetsService } from '../lists/unrealized-assets.service';
import { UnrealizedTranchesStateService } from '../lists/unrealized-tranches-state.service';
import { SimulateSellSnackbarService } from '../simulation/simulate-sell-snackbar.service';
import { SimulationService } from '../simulation/simulation.service';
import { TaxSummaryComponent } from '../summary/tax-summary.component';
import { TaxOptimizationService } from './tax-optimization.service';

/** What the user could sell, and what that would do to the taxes. */
@Component({
  selector: 'optimization-page',
  imports: [
    InTurnDirective,
    PageHeadingDirective,
    TaxSummaryComponent,
    TranslatePipe,
    UnrealizedAssetsComponent,
  ],
  template: `
    <h1 class="sr-only">{{ 'internal.nav.unrealized' | translate }}</h1>
    <optimization-tax-summary *qyInTurn />
    <!-- The sell bar covers no row. -->
    <optimization-unrealized-assets *qyInTurn [class.pb-28]="simulation.isSellBarShown()" />
  `,
  host: { class: 'flex w-full flex-col gap-6' },
  providers: [
    FilterOptionsService,
    SimulateSellSnackbarService,
    SimulationService,
    TaxOptimizationService,
    UnrealizedAssetsService,
    UnrealizedTranchesStateService,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxOptimizationComponent {
  protected readonly simulation = inject(SimulationService);

  constructor() {
    // It only has to be there.
    inject(SimulateSellSnackbarService);
  }
}
