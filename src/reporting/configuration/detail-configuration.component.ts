import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CountryPipe } from '@core/countries/country.pipe';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { CountryCode } from '@core/vocabulary/countries';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ConfigurationStateService } from './configuration-state.service';

interface Help {
  textKey: string;
  link?: { labelKey: string; targetKey: string };
}

const TRACKING_HELP: Help = {
  textKey: 'report.details.configuration.costBasisTrackingTooltip',
  link: {
    labelKey: 'report.details.configuration.costBasisTrackingTooltipLearnMore',
    targetKey: 'report.details.configuration.costBasisTrackingTooltipLink',
  },
};
const BRITISH_TRACKING_HELP: Help = {
  textKey: 'report.details.configuration.costBasisTrackingTooltipUK',
};

/** Countries with an explanation of their own about the methods. */
const METHOD_TARGETS: Readonly<Partial<Record<string, string>>> = {
  [CountryCode.GB]: 'report.details.configuration.costBasisMethodTooltipLinkGb',
  [CountryCode.DE]: 'report.details.configuration.costBasisMethodTooltipLinkDe',
  [CountryCode.US]: 'report.details.configuration.costBasisMethodTooltipLinkUs',
};
const methodHelp = (country: string): Help => ({
  textKey: 'report.details.configuration.costBasisMethodTooltip',
  link: {
    labelKey: 'report.details.configuration.costBasisMethodTooltipLearnMore',
    targetKey: METHOD_TARGETS[country] ?? 'report.details.configuration.costBasisMethodTooltipLink',
  },
});

/** The rules by which a tax year is calculated, to read only. */
@Component({
  selector: 'reporting-detail-configuration',
  imports: [
    BadgeComponent,
    CountryPipe,
    DsLoadingRectangleComponent,
    ExternalLinkDirective,
    InfoButtonComponent,
    LoadErrorComponent,
    NumberFormatPipe,
    TranslatePipe,
  ],
  templateUrl: './detail-configuration.component.html',
  providers: [ConfigurationStateService],
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingDetailConfigurationComponent {
  protected readonly state = inject(ConfigurationStateService);

  readonly selectedYear = input.required<number>();
  readonly userCountry = input<string | null>();

  protected readonly record = toSignal(this.state.configuration$, { requireSync: true });
  protected readonly rows = computed(() => {
    const configuration = this.record().data;
    const country = this.userCountry()?.toLowerCase() ?? '';
    return [
      { labelKey: 'report.details.configuration.authority', country: configuration?.authority.country },
      { labelKey: 'report.details.configuration.currency', badges: [configuration?.currency] },
      {
        labelKey: 'report.details.configuration.costBasisTracking',
        badges: [configuration?.costBasisTracking],
        help: country === CountryCode.GB.valueOf() ? BRITISH_TRACKING_HELP : TRACKING_HELP,
      },
      {
        labelKey: 'report.details.configuration.costBasisMethod',
        badges: configuration?.costBasisMethods,
        help: methodHelp(country),
      },
      {
        labelKey: 'report.details.configuration.transactions',
        year: this.selectedYear(),
        count: configuration?.transactionCount,
      },
    ];
  });

  constructor() {
    effect(() => {
      const year = this.selectedYear();
      untracked(() => this.state.loadConfigurationEvent$.next({ year }));
    });
  }
}
