import { Injectable, inject } from '@angular/core';
import { parseOptionalServerTime, parseServerTime } from '@core/dates/dates';
import { toGiftDirectionLabel, toServerGiftLabel } from '@core/transactions/gift-labels';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { toEnum } from '@core/vocabulary/to-enum';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { logFailure } from '@data/shared/log-failure';
import { runToEnd } from '@data/shared/run-to-end';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import { mapCurrencyItem } from '../imports/currency-mapping';
import type { MigratedWidget as MigratedWidgetWire, MigrationLabel, SentLabel } from '../transactions.wire';
import type {
  MigratedWidget,
  MigrationLabelItem,
  MigrationStoreRequest,
  MigrationUploadRequest,
  MigrationUploadResult,
} from './migration';
import { MigrationResource } from './migration.resource';

/** Takes over the history that people kept in another tax tool: first its file, then what the file's names mean. */
@Injectable({ providedIn: 'root' })
export class MigrationDataService {
  private readonly resource = inject(MigrationResource);
  private readonly integrationChanges = inject(IntegrationChangesService);

  /** Ends with its page, or it would arrive after the next file and be stored in its place. */
  uploadCsvFile({ exchangeId, file }: MigrationUploadRequest): Observable<MigrationUploadResult> {
    return this.resource.uploadCsvFile(exchangeId, file).pipe(
      map(({ currencies, transactionLabels }) => ({
        currencies: currencies.map(mapCurrencyItem),
        transactionLabels: transactionLabels.map(toLabelItem),
      })),
      logFailure(),
    );
  }

  store({ currencyMappings, labelMappings }: MigrationStoreRequest): Observable<MigratedWidget[]> {
    const body = {
      currencyMappings: currencyMappings.map(({ userInput, assetId, basketId }) => ({
        userInput,
        assetId,
        basketId,
      })),
      labelMappings: labelMappings.map(({ originalType, type }) => ({
        originalType,
        type: type && (toServerGiftLabel(type) as SentLabel),
      })),
    };
    return this.resource.store(body).pipe(
      map(({ widgets }) => widgets.map(toMigratedWidget)),
      logFailure(),
      this.integrationChanges.tellSuccess(),
      runToEnd(),
    );
  }
}

function toLabelItem({ type, ...label }: MigrationLabel): MigrationLabelItem {
  const direction = toEnum<TransactionTypeDirection>(label.direction);
  return {
    originalType: label.originalType,
    originalTypeDisplayName: label.originalTypeDisplayName,
    transactionCount: label.transactionCount,
    direction,
    type: type
      ? toGiftDirectionLabel(
          toEnum<TransactionTypeEnum>(type),
          direction !== TransactionTypeDirection.Outflow,
        )
      : undefined,
  };
}

const toMigratedWidget = (widget: MigratedWidgetWire): MigratedWidget => ({
  widgetId: widget.widgetId,
  label: widget.label,
  createdAt: parseServerTime(widget.createdAt),
  latestActivity: parseOptionalServerTime(widget.latestActivity),
  morphId: widget.morphId,
  // This answer alone names the type by the enumeration's member.
  morphType: Object.entries(SharedIntegrationType).find(([member]) => member === widget.morphType)?.[1],
  transactionCount: widget.transactionCount === 0 ? undefined : (widget.transactionCount ?? undefined),
  assets: widget.assets.filter(Boolean).map(({ basketId, name, ticker, image }) => ({
    basketId,
    name,
    ticker,
    image: image ? { url: image, alttag: name } : undefined,
  })),
  detectedIntegrationType: widget.detectedIntegrationType ?? undefined,
});
