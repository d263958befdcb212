/*
 * Joins up to two translated warnings about a chain into one text, which is empty if there is
 * nothing to warn of. Being impure, it runs on each change detection and so follows a change of
 * language.
 */
import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { TranslateService } from '@ngx-translate/core';
import { isDuplicate } from './related-chains';

/** Why a related chain is maybe not worth adding. */
@Pipe({ name: 'relatedBlockchainError', pure: false })
export class RelatedBlockchainErrorPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(item: WalletActivityItem): string {
    // Being a duplicate replaces the milder note that the integration exists, so the two never
    // appear together.
    const keys = [
      isDuplicate(item)
        ? 'addIntegration.duplicateExists'
        : item.integrationAlreadyExists && 'walletActivityBlockchain.integrationAlreadyExists',
      item.hasError && 'walletActivityBlockchain.hasError',
    ];
    return keys
      .filter(key => typeof key === 'string')
      .map(key => String(this.translateService.instant(key)))
      .join('+ ');
  }
}
