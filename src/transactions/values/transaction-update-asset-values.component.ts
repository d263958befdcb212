import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import type { TransactionListItem } from '@core/records/transaction';
import { getTransactionId } from '@core/transactions/transaction-item';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { injectStoredTransaction } from '../panels/stored-transaction';
import { toAssetValueTransaction, withCustomRates, withUserAsset } from './asset-value-transaction';
import { sameRates } from './rates';
import { TransactionAssetUpdateComponent } from './transaction-asset-update.component';
import { TransactionAssetValuesService } from './transaction-asset-values.service';

/** The panel in which people say what a transaction was worth, where the market says something else or nothing. */
@Component({
  selector: 'transaction-update-asset-values',
  imports: [
    DsLoadingSpinnerComponent,
    FormMessageComponent,
    LoadErrorComponent,
    SidebarComponent,
    TransactionAssetUpdateComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'transaction.list.updateAssetValues.header' | translate"
        [isSubmitDisabled]="!isChanged()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send(update())"
        (handleClose)="cancel()"
      >
        @if (transaction(); as transaction) {
          <transaction-asset-update [transaction]="transaction" (assetValuesUpdate)="update.set($event)" />
          @if (request.error(); as error) {
            <user-form-message class="mt-4" [text]="error" />
          }
        } @else if (stored.hasFailed() || service.hasFailed()) {
          <ui-load-error (refresh)="load()" />
        } @else {
          <ds-loading-spinner class="w-full justify-center py-8" [size]="Size.XLarge" />
        }
      </ui-sidebar>
    }
  `,
  providers: [TransactionAssetValuesService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionUpdateAssetValuesComponent extends ModalBaseComponent<
  TransactionListItem,
  CustomRatesUpdate
> {
  private readonly localization = inject(LocalizationService);
  protected readonly service = inject(TransactionAssetValuesService);

  protected readonly Size = DsComponentSize;

  protected readonly stored = injectStoredTransaction(this.ref.data, () => this.loadRates());
  protected readonly update = signal<CustomRatesUpdate>({});
  /** Null until its rates are there. */
  protected readonly transaction = computed(() => {
    const rates = this.service.remoteCustomRates();
    const userAsset = this.localization.getUserAsset();
    const stored = this.stored.item();
    if (!rates || !stored) return null;
    const transaction = toAssetValueTransaction(stored);
    return withCustomRates(rates, userAsset ? withUserAsset(userAsset, transaction) : transaction);
  });
  protected readonly isChanged = computed(() =>
    Object.entries(this.update()).some(
      ([id, rates]) => !sameRates(rates, this.service.remoteCustomRates()?.[id]),
    ),
  );
  protected readonly request = injectPanelRequest(this, {
    send: (update: CustomRatesUpdate) => {
      this.submit(update);
      return this.service.save(update).pipe(this.stored.endIfGone());
    },
    // The page does.
    tellsFailures: true,
  });

  protected load(): void {
    if (this.stored.item()) this.loadRates();
    else this.stored.load();
  }

  private loadRates(): void {
    this.service.getTransactionCustomRatesEvent$.next(getTransactionId(this.ref.data));
  }
}
