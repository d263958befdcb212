import { NgTemplateOutlet } from '@angular/common';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { ZonedTimeFormatPipe } from '@core/dates/zoned-time-format.pipe';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { CheckboxBooleanToValuePipe } from '@design-system/forms/checkbox/checkbox-boolean-to-value.pipe';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsIconArrowRightComponent } from '@design-system/icons/family/ds-icon-arrow-right.component';
import { TranslatePipe } from '@ngx-translate/core';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { TransactionListItemDetailComponent } from '../detail/transaction-list-item-detail.component';
import { TransactionLegAmountComponent } from './transaction-leg-amount.component';
import { TransactionListItemAssetComponent } from './transaction-list-item-asset.component';
import { TransactionListItemIssuesComponent } from './transaction-list-item-issues.component';
import { TransactionListItemLabelComponent } from './transaction-list-item-label.component';
import { TransactionTaxFiguresComponent } from './transaction-tax-figures.component';

/** What the template of the rows is made of. */
export const ITEM_IMPORTS = [
  CheckboxBooleanToValuePipe,
  DsCardComponent,
  DsCheckboxComponent,
  DsIconArrowRightComponent,
  InTurnDirective,
  NgTemplateOutlet,
  RowHeaderComponent,
  RowMenuComponent,
  TransactionLegAmountComponent,
  TransactionListItemAssetComponent,
  TransactionListItemDetailComponent,
  TransactionListItemIssuesComponent,
  TransactionListItemLabelComponent,
  TransactionTaxFiguresComponent,
  TranslatePipe,
  ZonedDateFormatPipe,
  ZonedTimeFormatPipe,
];
