/*
 * Shows an info link and, on a click, sends a fixed set of texts to the service for the info
 * sidebar.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import type { InfoSidebarData } from '../widgets/info-sidebar-data';
import { InfoSidebarService } from '../widgets/info-sidebar.service';

/**
 * The same object goes out with each click, so a receiver that changed it would change what the
 * next click shows. The texts are translation keys, not finished sentences.
 */
const RELATED_CHAINS_INFO: InfoSidebarData = {
  headerKey: 'addIntegration.advancedInfoHeader2',
  descriptionAccordion: {
    titleKey: 'addIntegration.advancedInfoTitle2',
    teaserKey: 'addIntegration.advancedInfoTeaser2',
    innerTitleKey: 'addIntegration.advancedInfoInnerTitle2',
    items: ['addIntegration.advancedInfoItem2-1'],
    helpCenterId: 360011881620,
  },
};

/** Explains the search on related chains in a side panel. */
@Component({
  selector: 'integration-related-chains-info',
  imports: [InfoLinkComponent, TranslatePipe],
  template: `
    <ui-info-link [text]="'addIntegration.advancedInfoText2' | translate" (handleClick)="openInfo()" />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedChainsInfoComponent {
  private readonly infoSidebarService = inject(InfoSidebarService);

  protected openInfo(): void {
    // Only announces the wish to open the panel; rendering it is left to whoever listens to this
    // event.
    this.infoSidebarService.openInfoSidebarEvent$.next(RELATED_CHAINS_INFO);
  }
}
