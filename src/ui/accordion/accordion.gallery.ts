import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { AccordionGroupComponent } from './accordion-group.component';
import { AccordionActionType, AccordionComponent } from './accordion.component';
import { DescriptionAccordionComponent } from './description-accordion/description-accordion.component';

/** Accordions for the component page of the development build. */
@Component({
  selector: 'app-gallery-accordion',
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    DescriptionAccordionComponent,
    DsCardBodyComponent,
    DsCardComponent,
  ],
  template: `
    <div class="flex flex-wrap items-start gap-4 [&>*]:w-[380px] [&>*]:max-w-full">
      <ds-card>
        <ui-accordion [actionType]="radio">
          @for (year of [2025, 2024, 2023]; track year) {
            <ui-accordion-group [isOpen]="year === 2024">
              <b title>Tax year {{ year }}</b>
              <p teaser class="text-qy-theme-fg-gray-dark px-4 pb-2 text-sm">Always visible</p>
              <p body class="px-4 py-3">What belongs to {{ year }}</p>
            </ui-accordion-group>
          }
        </ui-accordion>
      </ds-card>
      <ds-card>
        <ds-card-body>
          <ui-description-accordion
            titleKey="title.reviewAction"
            teaserKey="markAsSpamInfoSidebar.teaser"
            link="https://www.quillory.example"
            noteKey="transaction.issueHandling.viewMore"
            [accordionInnerItems]="steps"
            [isAccordionOpen]="true"
          />
        </ds-card-body>
      </ds-card>
      <ds-card>
        <ds-card-body>
          <ui-description-accordion
            teaserKey="markAsSpamInfoSidebar.teaser"
            bulletPointsType="bullet-points"
            noteKey="transaction.issueHandling.viewMore"
            [accordionInnerItems]="steps"
            [isAccordionOpen]="true"
          />
        </ds-card-body>
      </ds-card>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionGalleryComponent {
  protected readonly radio = AccordionActionType.Radio;
  protected readonly steps = [
    'markAsSpamInfoSidebar.teaserStep1',
    'markAsSpamInfoSidebar.teaserStep2',
    'markAsSpamInfoSidebar.teaserStep3',
  ];
}
