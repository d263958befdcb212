import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { BlockchainStateService } from './blockchain-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/blockchains/walletActivity`;

describe('BlockchainStateService', () => {
  it('offers the chain that was asked for and those that are or may be in use, and nothing after a failure', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), BlockchainStateService],
    });
    const http = TestBed.inject(HttpTestingController);
    const service = TestBed.inject(BlockchainStateService);
    const seen: { chains?: number[]; isLoaded?: boolean } = {};
    service.walletActivityBlockchains$.subscribe(
      chains => (seen.chains = chains.map(({ blockchainId }) => blockchainId)),
    );
    service.walletActivityLoadedSuccessfully$.subscribe(isLoaded => (seen.isLoaded = isLoaded));

    const ask = () => {
      service.getWalletActivityEvent$.next({ addresses: ['0xa', '0xb'], blockchainId: 19 });
      return http.expectOne(`${url}?addresses=0xa%2C0xb&blockchainId=19`);
    };
    ask().flush({
      data: [
        { name: 'Polygon', blockchainId: 139, hasTransactions: true },
        { name: 'Solana', blockchainId: 150, hasTransactions: false },
        { name: 'Optimism', blockchainId: 10, hasTransactions: false, hasError: true },
        { name: 'Ethereum', blockchainId: 19, hasTransactions: false },
      ],
    });
    expect(seen).toEqual({ chains: [19, 10, 139], isLoaded: true });
    ask().flush({}, { status: 500, statusText: 'Down' });
    expect(seen).toEqual({ chains: [], isLoaded: false });
  });
});
