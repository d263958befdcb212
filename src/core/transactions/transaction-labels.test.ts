import { DsIconType } from '@design-system/icons/ds-icon-type';
import { findTransactionLabel, PUBLIC_TRANSACTION_LABELS } from '../vocabulary/transaction-label-tables';
import { LabelClassification, TransactionTypeEnum } from '../vocabulary/transaction-labels';
import { toGiftDirectionLabel, toServerGiftLabel } from './gift-labels';

describe('transaction labels', () => {
  it('reads a gift by its direction and sends it without', () => {
    expect(toGiftDirectionLabel(TransactionTypeEnum.Gift, true)).toBe('giftInflow');
    expect(toGiftDirectionLabel(TransactionTypeEnum.Gift, false)).toBe('giftOutflow');
    expect(toGiftDirectionLabel(TransactionTypeEnum.Trade, true)).toBe('trade');
    expect(['giftInflow', 'giftOutflow', 'lost'].map(toServerGiftLabel)).toEqual(['gift', 'gift', 'lost']);
  });

  it('names labels of pairs as those of singles, and old labels not at all', () => {
    expect(findTransactionLabel('transfer')).toMatchObject({
      classification: LabelClassification.Simple,
      icon: DsIconType.SWITCH_VERTICAL,
      description: 'transaction.label.description.transfer',
    });
    expect(findTransactionLabel('swap')).toBeUndefined();
    expect(findTransactionLabel('toString')).toBeUndefined();
  });

  it('keeps technical labels out of the choice, some of them also out of the filter', () => {
    const ids = (test: (label: { hidden?: boolean; filterable: boolean }) => boolean) =>
      Object.values(PUBLIC_TRANSACTION_LABELS).flatMap(label => (test(label) ? label.id : []));
    expect(ids(label => !!label.hidden)).toEqual([
      'deposit',
      'withdrawal',
      'autoBalancingIn',
      'autoBalancingOut',
    ]);
    expect(ids(label => !label.filterable)).toEqual(['deposit', 'withdrawal']);
  });
});
