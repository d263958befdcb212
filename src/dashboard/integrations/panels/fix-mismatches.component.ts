import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavigationService } from '@core/navigation/navigation.service';
import { transactionsLink } from '@core/navigation/transactions-link';
import { NumberFormatCryptoPipe } from '@core/numbers/number-format-crypto.pipe';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { TruncatePipe } from '@core/pipes/truncate.pipe';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { BalanceFixRequest } from '@data/balances/integration-balances/balance-fix-request';
import { sendChange } from '@data/shared/outcomes';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DescriptionAccordionComponent } from '@ui/accordion/description-accordion/description-accordion.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import type { Observable } from 'rxjs';
import { catchError, of, tap } from 'rxjs';
import type { MismatchFixRequest } from '../row/mismatch-fix-request';

const MAX_DIFFERENCE_LENGTH = 25;
/** A message about a failure stands until the same was corrected: no other success may take it away. */
const toFailureId = ({ widgetId, assetId }: BalanceFixRequest): string =>
  `balance-fix-error ${widgetId} ${assetId ?? ''}`;

/** Explains why balances don't match, and has the server make up for the difference. */
@Component({
  selector: 'dashboard-integration-issue-handling',
  imports: [
    CalloutComponent,
    DescriptionAccordionComponent,
    DsButtonComponent,
    DsLoadingSpinnerComponent,
    NumberFormatCryptoPipe,
    NumberFormatFiatPipe,
    SidebarComponent,
    TooltipDirective,
    TranslatePipe,
    TruncatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="
          (fix.isBulkFix ? 'asset.table.mismatchedBalances' : 'asset.table.mismatchedBalance') | translate
        "
        [hasSubmitButton]="false"
        [isSubmitDisabled]="false"
        [isSubmitLoading]="false"
        (handleClose)="cancel()"
      >
        <div class="flex flex-col gap-4">
          <ui-description-accordion
            teaserKey="depot.issueHandling.balanceMismatch.teaser"
            [accordionInnerItems]="steps"
            [isAccordionOpen]="true"
            [link]="'depot.issueHandling.balanceMismatch.link' | translate"
          />
          @if (request.isBusy()) {
            <div role="status" class="flex justify-center py-8">
              <ds-loading-spinner />
              <span class="sr-only">{{ 'client.pleaseWait' | translate }}</span>
            </div>
          } @else {
            <dl class="flex flex-col gap-1 text-sm">
              @if (fix.depotBalance; as balance) {
                @let ticker = balance.asset.ticker | truncate: 0 : 18;
                @let difference = balance.differenceAmount | numberFormatCrypto: true : ticker : 'always';
                <div [class]="line">
                  <dt>{{ 'depot.issueHandling.balanceMismatch.assetDifference' | translate }}:</dt>
                  <dd class="tabular-nums" [tooltip]="difference.length > maxLength ? difference : null">
                    {{ difference | truncate: 0 : maxLength }}
                  </dd>
                </div>
                @if (balance.differenceValue) {
                  <div [class]="line">
                    <dt>{{ 'depot.issueHandling.balanceMismatch.differenceValue' | translate }}:</dt>
                    <dd class="tabular-nums">
                      {{ balance.differenceValue | numberFormatFiat: true : true : 'never' }}
                    </dd>
                  </div>
                }
              } @else {
                <div [class]="line">
                  <dt>{{ 'depot.issueHandling.balanceMismatch.assetsCount' | translate }}:</dt>
                  <dd class="tabular-nums">{{ fix.affectedAssetsCount }}</dd>
                </div>
                <div [class]="line">
                  <dt>{{ 'depot.issueHandling.balanceMismatch.summarizedDifference' | translate }}:</dt>
                  <dd class="tabular-nums">
                    {{ fix.summarizedDifferenceValue | numberFormatFiat: false : true : 'never' }}
                  </dd>
                </div>
              }
            </dl>
            <ui-callout
              [type]="Callout.Warning"
              [icon]="Icon.INFORMATION_CIRCLE"
              [label]="'depot.issueHandling.balanceMismatch.hint' | translate"
            />
            <ds-button fullWidth [type]="Type.Primary" (handleClick)="send()">
              {{
                (fix.isBulkFix
                  ? 'depot.issueHandling.balanceMismatch.fixAll'
                  : 'depot.issueHandling.balanceMismatch.fixOne'
                ) | translate
              }}
            </ds-button>
          }
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FixMismatchesComponent extends ModalBaseComponent<MismatchFixRequest> {
  private readonly store = inject(GlobalStore);
  private readonly navigationService = inject(NavigationService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly translateService = inject(TranslateService);

  protected readonly Type = DsComponentTypes;
  protected readonly Callout = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly maxLength = MAX_DIFFERENCE_LENGTH;
  protected readonly line = 'flex justify-between gap-4';
  protected readonly steps = [
    'depot.issueHandling.balanceMismatch.teaserStep1',
    'depot.issueHandling.balanceMismatch.teaserStep2',
    'depot.issueHandling.balanceMismatch.teaserStep3',
  ];
  protected readonly fix = this.ref.data;
  protected readonly request = injectPanelRequest(this, {
    send: (request: BalanceFixRequest) => this.balance(request),
  });

  protected send(): void {
    const { widgetId, depotBalance } = this.fix;
    this.request.send(depotBalance ? { widgetId, assetId: depotBalance.asset.assetId } : { widgetId });
  }

  /** The messages come also when the panel is closed by then. */
  private balance(request: BalanceFixRequest): Observable<unknown> {
    return sendChange(request, {
      event$: this.store.requestBalanceAutofixEvent$,
      success$: this.store.requestBalanceAutofixSuccessEvent$,
      failure$: this.store.requestBalanceAutofixFailureEvent$,
    }).pipe(
      tap(() => this.tellSuccess()),
      catchError((error: unknown) => {
        this.failureSnackbar.show(toFailureId(request), error);
        return of(null);
      }),
    );
  }

  private tellSuccess(): void {
    const label = [TransactionTypeEnum.AutoBalancingIn, TransactionTypeEnum.AutoBalancingOut];
    this.snackbarService.addSnackbar$.next({
      id: 'success',
      context: 'success',
      duration: 5000,
      content: this.translate('depot.issueHandling.balanceMismatch.successSnackBar'),
      hasHideButton: false,
      actions: [
        {
          label: this.translate('action.show'),
          handleClick: () => this.navigationService.changeUrlEvent$.next(transactionsLink({ label })),
        },
      ],
    });
  }

  private translate(key: string): string {
    return String(this.translateService.instant(key));
  }
}
