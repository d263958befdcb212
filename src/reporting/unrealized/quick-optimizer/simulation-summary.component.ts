import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import type { SimulatedSaleDetails } from '@data/tax/optimization/tax-summary';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { SimulationSummaryItemComponent } from './simulation-summary-item.component';

interface SaleFigure {
  title: string;
  /** Not there before the first simulated sale, or when it sold nothing. */
  value?: number;
  /** Until then it is unknown; the others are 0, as nothing was sold. */
  startsUnknown?: boolean;
  isMoney?: boolean;
  icon: DsIconType;
  assetIcons?: readonly AssetAvatar[];
}

/** What the last simulated sale would bring. */
@Component({
  selector: 'optimization-simulation-summary',
  imports: [SimulationSummaryItemComponent, TranslatePipe],
  template: `
    @for (figure of figures(); track figure.title) {
      <optimization-simulation-summary-item
        [title]="figure.title | translate"
        [value]="figure.value ?? (figure.startsUnknown ? null : 0)"
        [valueExists]="figure.value !== undefined"
        [valueType]="figure.isMoney ? 'fiat' : 'number'"
        [signDisplayOption]="figure.isMoney ? 'auto' : 'exceptZero'"
        [iconType]="figure.icon"
        [assetIcons]="figure.assetIcons ?? []"
        [loading]="loading()"
      />
    }
  `,
  // Side by side or in pairs: no card stands alone below three others.
  host: {
    class:
      'grid grid-cols-[repeat(auto-fit,minmax(max(150px,34%,13ch),1fr))] gap-3 tabletMd:grid-cols-[repeat(4,minmax(150px,1fr))]',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimulationSummaryComponent {
  readonly simulatedData = input<SimulatedSaleDetails | null>();
  readonly loading = input(false);

  protected readonly figures = computed((): SaleFigure[] => {
    const sale = this.simulatedData();
    return [
      {
        title: 'simulationSummary.tranchesSold',
        value: sale?.soldTranches.totalTranchesSold,
        icon: DsIconType.LIST,
      },
      {
        title: 'simulationSummary.assetsSold',
        value: sale?.soldAssets?.length,
        icon: DsIconType.DATABASE,
        assetIcons: sale?.soldAssets?.map(asset => ({
          id: getAssetBasketAssetIdCombined(asset),
          imageUrl: asset.image,
          alt: asset.name || asset.ticker,
        })),
      },
      {
        title: 'simulationSummary.salesValue',
        value: sale?.salesValue,
        isMoney: true,
        icon: DsIconType.PRESENTATIONAL_CHART_LINE,
      },
      {
        title: 'simulationSummary.postSalesValue',
        value: sale?.postSalesPortfolioValue,
        startsUnknown: true,
        isMoney: true,
        icon: DsIconType.BRIEFCASE,
      },
    ];
  });
}
