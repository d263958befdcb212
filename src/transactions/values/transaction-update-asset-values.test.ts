import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import type { TransactionListItem } from '@core/records/transaction';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, of } from 'rxjs';
import type { Mock } from 'vitest';
import { btc, eur, pair, single } from '../entry/transactions.fixture';
import { TransactionUpdateAssetValuesComponent } from './transaction-update-asset-values.component';

const received: TransactionListItem = {
  single: single({
    type: TransactionTypeEnum.Staking,
    incoming: { amount: 2, asset: btc },
    outgoing: undefined,
    fee: undefined,
  }),
};

describe('the values of a transaction', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function open(item: TransactionListItem) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const pending: Record<string, Subject<unknown>> = {};
    const serve = (name: string) => vi.fn(() => (pending[name] = new Subject()));
    const sendRates: Mock = serve('save');
    const data = {
      getStoredTransaction: () => of(item),
      getAssetValues: serve('rates'),
      getPriceByBasket: serve('price'),
      updateAssetValues: sendRates,
    };
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: TransactionDataService, useValue: data }],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(null, null, eur);
    const { overlay } = TestBed.inject(ModalService).open(TransactionUpdateAssetValuesComponent, item);
    const host = overlay.overlayElement;
    const settle = () => {
      TestBed.tick();
      vi.advanceTimersByTime(250);
      TestBed.tick();
    };
    settle();
    const fields = () => [...host.querySelectorAll('input')];
    const type = (index: number, text: string) => {
      const field = fields()[index]!;
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
    };
    return {
      getAssetValues: data.getAssetValues,
      sendRates,
      host,
      answer(call: string, answer: unknown) {
        pending[call]!.next(answer);
        settle();
      },
      fail(call: string) {
        pending[call]!.error({ error: { message: 'Server is down' } });
        settle();
      },
      values: () => fields().map(({ value, disabled }) => (disabled ? `(${value})` : value)),
      type(index: number, text: string) {
        type(index, text);
        settle();
      },
      /** The next key or tap comes before the page is rendered. */
      typeFast: type,
      button: (text: string) =>
        [...host.querySelectorAll('button')].find(each =>
          `${each.ariaLabel}${each.textContent}`.includes(text),
        )!,
      settle,
    };
  }

  it('can only be saved once changed, keeps what failed, and closes after a success', () => {
    const panel = open(received);
    const save = panel.button('action.save');
    panel.answer('rates', { a1: { in: 7 } });
    panel.answer('price', { price: 5 });
    expect([panel.values(), save.disabled]).toEqual([['7', '14'], true]);
    panel.type(0, '0,5');
    expect([panel.values(), save.disabled]).toEqual([['0,5', '1'], false]);
    save.click();
    save.click();
    panel.fail('save');
    expect([panel.host.textContent?.includes('Server is down'), panel.values()]).toEqual([
      true,
      ['0,5', '1'],
    ]);
    panel.button('client.useMarketPrice').click();
    panel.settle();
    save.click();
    expect(panel.sendRates.mock.calls).toEqual([[{ a1: { in: 0.5 } }], [{ a1: {} }]]);
    panel.answer('save', null);
    panel.settle();
    expect(panel.host.isConnected).toBe(false);
  });

  it('keeps a total that was typed while the market was asked, without the minus of what was paid', () => {
    const panel = open(received);
    panel.answer('rates', {});
    panel.type(1, '-50,00 €');
    expect(panel.values()).toEqual(['(25)', '50.00']);
    panel.answer('price', { price: 5 });
    expect(panel.values()).toEqual(['25', '50.00']);
  });

  it('sends the last digit too when Enter follows at once', () => {
    const panel = open(received);
    panel.answer('rates', {});
    panel.answer('price', { price: 5 });
    panel.type(0, '4,');
    panel.typeFast(0, '4,5');
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    expect(panel.sendRates).toHaveBeenCalledExactlyOnceWith({ a1: { in: 4.5 } });
  });

  it('takes a 0 for a value where the market knows none', () => {
    const panel = open(received);
    panel.answer('rates', {});
    panel.fail('price');
    expect([panel.values(), panel.button('action.save').disabled]).toEqual([['', ''], true]);
    panel.type(0, '0');
    panel.button('action.save').click();
    expect(panel.sendRates).toHaveBeenCalledExactlyOnceWith({ a1: { in: 0 } });
  });

  it('sends the rates of a locked side along', () => {
    const panel = open({ linked: pair() });
    panel.answer('rates', { a1: { out: 0 }, b2: {} });
    panel.answer('price', { price: 5 });
    panel.type(0, '6');
    panel.button('action.save').click();
    expect(panel.getAssetValues).toHaveBeenCalledWith({ transactionId: 'a1:b2' });
    expect(panel.sendRates).toHaveBeenCalledExactlyOnceWith({ a1: { out: 0 }, b2: { in: 6 } });
  });

  it('offers to load the stored rates again, without which nothing can be saved', () => {
    const panel = open(received);
    panel.fail('rates');
    expect([panel.values(), panel.button('action.save').disabled]).toEqual([[], true]);
    panel.button('action.refresh').click();
    panel.answer('rates', { a1: { in: 7 } });
    expect(panel.values()).toEqual(['(7)', '14']);
  });
});
