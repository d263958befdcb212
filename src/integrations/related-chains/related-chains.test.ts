/*
 * Checks the choice of related chains at three levels: the list and scan switch in a small host
 * page, the request built for a chain, and the texts of the error pipe. The host keeps the
 * selection and applies changes with the real `changeSelection`, so the ticks travel the full way
 * from box to page and back.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { createWallClockDate } from '@core/dates/dates';
import { provideDevice } from '@core/device/provide-device';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { provideTranslateService } from '@ngx-translate/core';
import { RelatedBlockchainErrorPipe } from './related-blockchain-error.pipe';
import { RelatedBlockchainsComponent } from './related-blockchains.component';
import { changeSelection, relatedChainCreateDto } from './related-chains';
import { RelatedScanSwitchComponent } from './related-scan-switch.component';

/**
 * The cast hides that fields such as `hasTransactions` are left out, so code that reads them gets
 * undefined here.
 */
const chain = (blockchainId: number, address: string, rest: Partial<WalletActivityItem> = {}) =>
  ({
    blockchainId,
    address,
    name: `${blockchainId} ${address}`,
    duplicateCount: 0,
    ...rest,
  }) as WalletActivityItem;

@Component({
  imports: [ReactiveFormsModule, RelatedBlockchainsComponent, RelatedScanSwitchComponent],
  template: `
    <form [formGroup]="form">
      @if (asks()) {
        <integration-related-scan-switch controlKey="scan" />
      }
    </form>
    <integration-related-blockchains
      [blockchains]="chains"
      [selectedBlockchains]="selected()"
      (blockchainSelectionChange)="selected.set(change(selected(), $event))"
    />
  `,
})
class Page {
  readonly form = new FormGroup({});
  readonly asks = signal(true);
  /**
   * The first two share a chain and the first and last share an address, so comparing by only one
   * of them would mix up rows.
   */
  readonly chains = [chain(1, 'a'), chain(1, 'b'), chain(2, 'a', { duplicateCount: 2 })];
  /**
   * A new object equal to the first chain, which proves that selection goes by key and not by
   * reference.
   */
  readonly selected = signal([chain(1, 'a')]);
  readonly change = changeSelection;
}

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService(), provideDevice()] }));

it('ticks chains by chain and address, but for those that are connected twice', () => {
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  // Read once: the rows are tracked by key, so the same elements stay in place through both
  // rounds.
  const boxes = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('ds-checkbox')];
  const tap = () => {
    boxes.forEach(box => box.click());
    fixture.detectChanges();
    return boxes.map(box => box.getAttribute('aria-checked')).join(' ');
  };
  // Each round taps all three boxes: the first is unticked and then ticked again, the second the
  // reverse. The third has a count of 2 and stays unticked.
  expect([tap(), tap()]).toEqual(['false true false', 'true false false']);
});

it('imports related chains from the same day as the address itself', () => {
  const params = { address: 'a', blockchainId: 1, importFromDate: createWallClockDate(2024, 0, 15) };
  // "Mine" differs from the proposed "Ethereum", so it counts as typed by the user, but only the
  // params are compared below.
  const request = relatedChainCreateDto(chain(2, 'a'), { name: 'Mine', params }, 'Ethereum');
  expect(request.params).toEqual({ ...params, blockchainId: 2 });
});

it('holds the answer in the form as long as it asks', () => {
  const fixture = TestBed.createComponent(Page);
  const { form, asks } = fixture.componentInstance;
  const values: unknown[] = [];
  const show = (isAsked: boolean) => {
    asks.set(isAsked);
    fixture.detectChanges();
    values.push(form.value);
  };
  show(true);
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('ds-switch-toggle')!.click();
  // Read before the next change detection, so the click itself must have updated the form.
  values.push(form.value);
  show(false);
  show(true);
  // The control leaves the form together with the switch, and comes back as false: the earlier
  // true is not remembered.
  expect(values).toEqual([{ scan: false }, { scan: true }, {}, { scan: false }]);
});

// No translations are loaded, so the keys come back as they are. In the second row the duplicate
// text replaces the one for an existing integration.
it.each([
  [{ integrationAlreadyExists: true }, 'walletActivityBlockchain.integrationAlreadyExists'],
  [
    { integrationAlreadyExists: true, duplicateCount: 2, hasError: true },
    'addIntegration.duplicateExists+ walletActivityBlockchain.hasError',
  ],
  [{}, ''],
])('tells of %o what is the matter', (item, text) => {
  // The pipe injects its service in a field, which works only inside an injection context.
  const pipe = TestBed.runInInjectionContext(() => new RelatedBlockchainErrorPipe());
  expect(pipe.transform(chain(1, 'a', item))).toBe(text);
});
