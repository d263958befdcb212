import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import { NEW_MANUAL_INTEGRATION } from '@core/vocabulary/integration-options';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { NewIntegrationComponent } from './new-integration.component';
import { TransactionFormState } from './transaction-form-state';

it('creates one integration, however often its button is tapped or Enter pressed, and chooses it', () => {
  const created$ = new Subject<{ request: unknown; id: number }>();
  const isCreating$ = new BehaviorSubject(false);
  const requests: unknown[] = [];
  const store = {
    userIntegrationCreationLoading$: isCreating$,
    createManualUserIntegrationSuccessEvent$: created$,
    loadAllUserIntegrationsEvent$: new Subject<void>(),
    createManualUserIntegrationEvent$: {
      next(request: unknown) {
        requests.push(request);
        isCreating$.next(true);
      },
    },
  };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), TransactionFormState, { provide: GlobalStore, useValue: store }],
  });
  const fixture = TestBed.createComponent(NewIntegrationComponent);
  const control = new FormControl<IntegrationPickerOption | null>({
    value: NEW_MANUAL_INTEGRATION,
    label: '',
  });
  fixture.componentRef.setInput('control', control);
  TestBed.tick();
  const host = fixture.nativeElement as HTMLElement;
  const field = host.querySelector('input')!;
  field.value = ' Safe ';
  field.dispatchEvent(new Event('input', { bubbles: true }));
  TestBed.tick();
  const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
  field.dispatchEvent(enter);
  // Else it would send the form.
  expect(enter.defaultPrevented).toBe(true);
  const button = host.querySelector<HTMLElement>('[aria-label="action.addIntegration"]')!;
  button.click();
  button.click();
  expect(requests).toEqual([{ name: 'Safe' }]);
  created$.next({ request: requests[0], id: 7 });
  expect(control.value).toEqual({ value: 7, label: 'Safe' });
});
