import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { environment } from '@core/environment/environment';
import { AddIntegrationRoute } from '@core/navigation/navigation-routes';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ClickableCardComponent } from '@ui/integration-page/clickable-card/clickable-card.component';
import type { IntegrationCatalogueEntry } from '../catalogue-entry';
import { getCardLink } from './catalogue-card';

/** The sources to choose from, as cards. */
@Component({
  selector: 'integration-integrations-overview-section',
  imports: [ClickableCardComponent, DsLoadingSpinnerComponent, TranslatePipe],
  template: `
    @if (showSpinnerWhenEmpty() && !items().length) {
      <div class="flex justify-center py-10"><ds-loading-spinner [size]="Size.XLarge" /></div>
    } @else {
      <div
        class="grid grid-cols-[repeat(auto-fill,minmax(155px,1fr))] gap-2 min-[585px]:grid-cols-[repeat(auto-fill,minmax(160px,1fr))]"
      >
        @for (card of cards(); track card.key) {
          @defer (on viewport({ rootMargin: '300px' })) {
            <ui-clickable-card
              class="min-h-[140px] min-w-0"
              [internalLink]="card.link"
              [queryParams]="card.queryParams"
              [icon]="card.icon"
              [image]="card.image?.url"
              [alt]="card.image?.alttag"
              [text]="card.name | translate"
            />
          } @placeholder {
            <!-- Plain, as there are hundreds: an old phone needs half as long for them when the search is cleared. -->
            <div
              class="bg-qy-card-background border-qy-border-outer h-[140px] rounded-lg border shadow-sm"
            ></div>
          }
        }
        @if (showManualIntegration()) {
          <ui-clickable-card
            class="min-h-[140px] min-w-0"
            [internalLink]="Route.MANUAL"
            [icon]="Icon.TEMPLATE"
            [text]="'addIntegration.manualIntegration' | translate"
          />
        }
      </div>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsOverviewSectionComponent {
  private readonly platform = inject(environment).platform;

  readonly items = input<readonly IntegrationCatalogueEntry[]>([]);
  readonly showSpinnerWhenEmpty = input(false);
  readonly showManualIntegration = input(false);
  readonly isOnboarding = input(false);

  protected readonly Icon = DsIconType;
  protected readonly Route = AddIntegrationRoute;
  protected readonly Size = DsComponentSize;
  protected readonly cards = computed(() =>
    this.items().map(entry => {
      const target = getCardLink(entry, { isOnboarding: this.isOnboarding(), platform: this.platform });
      return {
        ...target,
        // No two cards lead to the same page, and one that stays in sight under another filter is not drawn anew.
        key: JSON.stringify(target),
        name: entry.name,
        icon: 'icon' in entry ? entry.icon : null,
        image: 'image' in entry ? entry.image : null,
      };
    }),
  );
}
