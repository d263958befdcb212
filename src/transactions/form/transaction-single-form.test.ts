import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import { TransactionSourceLabel } from '@core/vocabulary/transactions';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY_LEG } from './form-legs';
import { createLegForm } from './leg-form';
import { TransactionFormState } from './transaction-form-state';
import { TransactionSingleFormComponent } from './transaction-single-form.component';

it('marks the missing half of a fee, which nobody has been to', () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      provideDevice(),
      TransactionFormState,
    ],
  });
  const fixture = TestBed.createComponent(TransactionSingleFormComponent);
  const form = createLegForm({ ...EMPTY_LEG, fee: { feeAsset: null, feeAmount: '' } });
  fixture.componentRef.setInput('form', form);
  fixture.componentRef.setInput('side', 'outgoing');
  fixture.componentRef.setInput('source', TransactionSourceLabel.Manual);
  fixture.componentRef.setInput('integrationItems', new Map());
  const host = fixture.nativeElement as HTMLElement;
  const { feeAmount, feeAsset } = form.controls.fee.controls;
  const marked = () => {
    TestBed.tick();
    return [...host.querySelectorAll('[aria-invalid="true"]')].map(field => field.getAttribute('aria-label'));
  };
  expect(marked()).toEqual([]);
  feeAmount.setValue('1');
  expect(marked()).toEqual(['transaction.form.asset']);
  feeAsset.setValue({ value: 'btc', label: 'BTC' });
  expect(marked()).toEqual([]);
  feeAmount.setValue('');
  expect(marked()).toEqual(['input.amount.label']);
});
