/*
 * Renders a link that sends one fixed set of translation keys to the sidebar service when it is
 * clicked, and keeps no state itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import type { InfoSidebarData } from '../widgets/info-sidebar-data';
import { InfoSidebarService } from '../widgets/info-sidebar.service';

/**
 * Apart from the help center id, these are translation keys and not texts. Every click sends this
 * same object, so whoever receives it should not change it.
 */
const IMPORT_START_INFO: InfoSidebarData = {
  headerKey: 'addIntegration.advancedInfoHeader1',
  descriptionAccordion: {
    titleKey: 'addIntegration.advancedInfoTitle1',
    teaserKey: 'addIntegration.advancedInfoTeaser1',
    innerTitleKey: 'addIntegration.advancedInfoInnerTitle1',
    items: ['addIntegration.advancedInfoItem1-1', 'addIntegration.advancedInfoItem1-2'],
    helpCenterId: 14338130418972,
  },
};

/** Explains the choice of the import start in a side panel. */
@Component({
  selector: 'integration-import-start-info',
  imports: [InfoLinkComponent, TranslatePipe],
  template: `
    <ui-info-link [text]="'addIntegration.advancedInfoText1' | translate" (handleClick)="openInfo()" />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImportStartInfoComponent {
  private readonly infoSidebarService = inject(InfoSidebarService);

  /**
   * Only emits the event; the panel is not part of this component's template, so nothing here
   * knows whether it is open.
   */
  protected openInfo(): void {
    this.infoSidebarService.openInfoSidebarEvent$.next(IMPORT_START_INFO);
  }
}
