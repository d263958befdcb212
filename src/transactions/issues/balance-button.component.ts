import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { flattenIntegrations } from '@core/integrations/integration-type';
import type { TransactionDepot } from '@core/records/transaction';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { EMPTY, catchError, exhaustMap, map, switchMap, take, takeWhile, timer } from 'rxjs';

const PAUSE = 12_000;

/** Balances what an integration lacks. Locked while it syncs: what is missing may be on its way, and would count twice. */
@Component({
  selector: 'transaction-balance-button',
  imports: [DsButtonComponent, TranslatePipe],
  template: `
    <ds-button
      fullWidth
      [type]="Type.Primary"
      [disabled]="isSyncing() !== false"
      (handleClick)="balance.emit()"
    >
      {{ 'transaction.issueHandling.missingHistory.createBalancingDepotButton' | translate }}
    </ds-button>
    @if (isSyncing()) {
      <p class="text-qy-theme-fg-gray-dark mt-2 text-center text-sm">
        {{ depot().name }}: {{ 'integrations.table.type.syncing' | translate }}
      </p>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalanceButtonComponent {
  private readonly store = inject(GlobalStore);

  readonly depot = input.required<TransactionDepot>();

  readonly balance = output();

  protected readonly Type = DsComponentTypes;
  /** Undefined until the server has told. */
  protected readonly isSyncing = toSignal(
    toObservable(this.depot).pipe(switchMap(({ widgetId }) => this.watch(widgetId))),
  );

  private watch(widgetId: number): Observable<boolean> {
    return timer(0, PAUSE).pipe(
      // A failed look is followed by the next one.
      exhaustMap(() => this.isImporting(widgetId).pipe(catchError(() => EMPTY))),
      takeWhile(Boolean, true),
    );
  }

  /** The wallets of an integration sync with it. */
  private isImporting(widgetId: number): Observable<boolean> {
    return this.store.groupedIntegrations$.pipe(
      take(1),
      map(items => flattenIntegrations(items).find(each => each.children?.some(({ id }) => id === widgetId))),
      switchMap(parent => this.store.getEditIntegrationDialogDataByWidgetId(parent?.id ?? widgetId)),
      take(1),
      map(({ integration }) => integration.isSyncing),
    );
  }
}
