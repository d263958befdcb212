import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AssetSearchService } from './asset-search.service';

describe('AssetSearchService', () => {
  it('shows the newest answer, and tells when a search fails', () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), AssetSearchService],
    });
    const service = TestBed.inject(AssetSearchService);
    const http = TestBed.inject(HttpTestingController);
    const search = (q: string) => {
      service.searchAssetsEvent$.next({ q, limit: 100 });
      return http.expectOne(({ params }) => params.get('q') === q && params.get('limit') === '100');
    };
    const old = search('');
    const answer = search('BTC & co');
    expect([old.cancelled, service.loading()]).toEqual([true, true]);
    answer.flush({ assets: [{ id: 'btc', ticker: 'BTC', basketType: 'coin' }] });
    expect([service.assets().map(({ assetId }) => assetId), service.loading()]).toEqual([['btc'], false]);
    search('x').flush(null, { status: 500, statusText: 'broken' });
    expect([service.assets().length, service.loading(), service.hasFailed()]).toEqual([1, false, true]);
    search('x');
    expect(service.hasFailed()).toBe(false);
  });
});
