import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { DescriptionAccordionComponent } from '@ui/accordion/description-accordion/description-accordion.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import type { InfoSidebarData } from './info-sidebar-data';

/** Explains one thing about an add page. */
@Component({
  selector: 'integration-add-info-sidebar',
  imports: [AsyncPipe, DescriptionAccordionComponent, HelpCenterLinkPipe, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        secondaryButtonMode="none"
        [headerText]="ref.data.headerKey | translate"
        [isSubmitLoading]="false"
        [isSubmitDisabled]="true"
        [hasSubmitButton]="false"
        (handleClose)="close()"
      >
        @let accordion = ref.data.descriptionAccordion;
        <ui-description-accordion
          [bulletPointsType]="accordion.items.length > 1 ? 'bullet-points' : 'none'"
          [titleKey]="accordion.titleKey"
          [teaserKey]="accordion.teaserKey"
          [accordionInnerTitle]="accordion.innerTitleKey"
          [accordionInnerItems]="accordion.items"
          [link]="accordion.helpCenterId | helpCenterLink | async"
        />
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoSidebarComponent extends ModalBaseComponent<InfoSidebarData> {}
