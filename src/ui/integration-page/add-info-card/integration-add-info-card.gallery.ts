import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { IntegrationAddInfoCardComponent } from './integration-add-info-card.component';

/** Info cards for the component page of the development build. */
@Component({
  selector: 'app-gallery-integration-add-info-card',
  imports: [IntegrationAddInfoCardComponent],
  template: `
    <ui-integration-add-info-card
      title="Ethereum of the whole family"
      hintText="Transactions of internal transfers arrive a few minutes later."
      hintLink="https://help.quillory.example"
      [image]="{ url: '/cdn/images/coins/eth.png', alttag: '' }"
      [integrationType]="Type.BLOCKCHAIN"
    />
    <ui-integration-add-info-card title="Exchange" [icon]="Icon.LIBRARY" [integrationType]="Type.EXCHANGE" />
    <ui-integration-add-info-card isLoading title="Template" loadingText="Getting your accounts" />
  `,
  host: { class: 'grid gap-4 phablet:grid-cols-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddInfoCardGalleryComponent {
  protected readonly Type = SharedIntegrationType;
  protected readonly Icon = DsIconType;
}
