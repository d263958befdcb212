import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TrimInputDirective, UNSEEN } from '@core/directives/trim-input.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FutureSourceComponent } from '../future-source/future-source.component';
import { TemplateImportService } from '../template-import/template-import.service';
import { IntegrationAddFutureBlockchainService } from './integration-add-future-blockchain.service';

/** Votes, an address and files for a chain that can't be connected yet. */
@Component({
  selector: 'integration-add-future-blockchain',
  imports: [DsInputComponent, FutureSourceComponent, ReactiveFormsModule, TranslatePipe, TrimInputDirective],
  template: `
    <integration-future-source uploadText="input.dropFile" [submitText]="submitText()" [source]="page.source">
      <ds-input
        [trimInput]="unseen"
        autoCompleteType="off"
        [formControl]="page.form.controls.address"
        [label]="'input.walletAddress.label' | translate"
        [hasValidityIcon]="true"
      />
    </integration-future-source>
  `,
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [TemplateImportService, IntegrationAddFutureBlockchainService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddFutureBlockchainComponent {
  protected readonly page = inject(IntegrationAddFutureBlockchainService);

  readonly blockchainId = input<string>();
  readonly integrationId = input<string>();
  readonly integrationName = input<string>();

  protected readonly unseen = UNSEEN;
  protected readonly submitText = computed(() =>
    this.page.source.isTemplateTab() ? 'action.continue' : 'action.save',
  );

  constructor() {
    const { address } = this.page.source;
    effect(() => {
      address.id.set(this.blockchainId());
      address.integrationId.set(this.integrationId());
      address.integrationName.set(this.integrationName());
    });
  }
}
