/*
 * Offers a search field and a row of type buttons that together edit one filter. The component
 * keeps a working copy, which starts from the parent's input and is changed by either control.
 * Each change is merged into that copy and then emitted as a whole filter, so the parent never has
 * to combine parts. Below a width of 585 pixels the buttons are hidden, yet the type in the copy
 * still applies.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterSearchComponent } from '@ui/filter/search/filter-search.component';
import type { IntegrationFilter } from '../integration-filter.service';
import { IntegrationFilterType } from '../integration-filter.service';

/** Searches the catalogue by name and, where there is room for the buttons, by kind of source. */
@Component({
  selector: 'integration-filter',
  imports: [
    DsButtonComponent,
    DsCardBodyComponent,
    DsCardComponent,
    FilterSearchComponent,
    PageHeadingDirective,
    TranslatePipe,
  ],
  template: `
    <ds-card>
      <ds-card-body paddingClass="p-4 phablet:p-6">
        <h1 class="text-lg font-semibold">{{ 'addIntegrationPage.heading' | translate }}</h1>
        <p class="text-qy-theme-fg-gray-dark mt-1 mb-4 text-sm">
          {{ 'addIntegrationPage.subHeading' | translate }}
        </p>
        <ui-filter-search
          [label]="'action.search' | translate"
          [prefilledText]="current().query"
          (search)="change({ query: $event })"
        />
        <div class="mt-3 hidden flex-wrap gap-1 min-[585px]:flex">
          @for (option of options; track option.type) {
            <ds-button
              [type]="Type.Ghost"
              [horizontalPadding]="12"
              [iconType]="option.icon"
              [pressed]="option.type === current().type"
              (handleClick)="change({ type: option.type })"
            >
              {{ option.label | translate }}
            </ds-button>
          }
        </div>
      </ds-card-body>
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationFilterComponent {
  /**
   * Optional: with nothing bound, or null, the component runs on its own copy.
   */
  readonly filter = input<IntegrationFilter | null>();

  readonly filterChange = output<IntegrationFilter>();

  protected readonly Type = DsComponentTypes;
  /**
   * Shown in this order. The template tracks the buttons by type, so a type may appear only once.
   */
  protected readonly options = [
    { type: IntegrationFilterType.ALL, icon: DsIconType.LIST, label: 'addIntegration.filterOption.all' },
    {
      type: IntegrationFilterType.WALLET,
      icon: DsIconType.LINK,
      label: 'addIntegration.filterOption.wallet',
    },
    {
      type: IntegrationFilterType.GROUPS,
      icon: DsIconType.BRIEFCASE,
      label: 'addIntegration.filterOption.groups',
    },
    {
      type: IntegrationFilterType.EXCHANGE,
      icon: DsIconType.LIBRARY,
      label: 'addIntegration.filterOption.exchange',
    },
    {
      type: IntegrationFilterType.TAX_TOOL,
      icon: DsIconType.NEWSPAPER,
      label: 'addIntegration.filterOption.taxTool',
    },
    {
      type: IntegrationFilterType.EXCEL,
      icon: DsIconType.QUILLORY,
      label: 'addIntegration.filterOption.excel',
    },
  ];
  /**
   * Writable, unlike a computed, so a click shows at once without waiting for the parent to pass
   * the filter back. A new value of the input replaces what was set here.
   */
  protected readonly current = linkedSignal<IntegrationFilter | null | undefined, IntegrationFilter>({
    source: this.filter,
    // An input that turns null keeps the last filter instead of clearing it: after wallets with
    // "btc", null still leaves wallets with "btc". Only at the start, with no previous value, does
    // it fall back to all types and no text.
    computation: (filter, previous) =>
      filter ?? previous?.value ?? { type: IntegrationFilterType.ALL, query: '' },
  });

  protected change(change: Partial<IntegrationFilter>): void {
    // Replaces only the given part: typing "btc" while the type is WALLET gives WALLET with "btc",
    // and a later click on EXCHANGE keeps the text. A new object is made each time, so the signal
    // notices the change.
    this.current.update(filter => ({ ...filter, ...change }));
    // Has to follow the update, as it reads the merged filter back from the signal. Emitted first,
    // it would send the state before the change.
    this.filterChange.emit(this.current());
  }
}
