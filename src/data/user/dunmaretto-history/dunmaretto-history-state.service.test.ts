import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FileSaver } from '@core/device/file-saver';
import { environmentRecord } from '@core/environment/environment';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import type { DunmarettoHistoryState } from './dunmaretto-history-state.service';
import { DunmarettoHistoryStateService } from './dunmaretto-history-state.service';

describe('DunmarettoHistoryStateService', () => {
  it('saves all files of the history or none, and tells so', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const [save, show] = [vi.fn(), vi.fn()];
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: FileSaver, useValue: { save } },
        { provide: FailureSnackbarService, useValue: { show } },
      ],
    });
    const http = TestBed.inject(HttpTestingController);
    const service = TestBed.inject(DunmarettoHistoryStateService);
    let state: DunmarettoHistoryState | null = null;
    service.dunmarettoHistory$.subscribe(value => (state = value));

    service.downloadFilesEvent$.next();
    expect(state).toMatchObject({ urls: null, loading: false, filesLoading: false });

    const urls = ['https://files.example/a', 'https://files.example/b'];
    service.loadDunmarettoHistoryEvent$.next();
    http.expectOne(`${environmentRecord.backendUrlV2}/v1/users/dunmarettoHistory`).flush({ urls });

    service.downloadFilesEvent$.next();
    http.expectOne(urls[0]!).flush(new Blob(['a']));
    expect(state).toMatchObject({ filesLoading: true });
    http.expectOne(urls[1]!).flush(null, { status: 404, statusText: 'Gone' });
    expect([save.mock.calls.length, show.mock.calls.length]).toEqual([0, 1]);
    expect(state).toEqual({ urls, loading: false, error: null, filesLoading: false });

    service.downloadFilesEvent$.next();
    const [first, second] = [new Blob(['a']), new Blob(['b'])];
    http.expectOne(urls[1]!).flush(second);
    http.expectOne(urls[0]!).flush(first);
    expect(save.mock.calls).toEqual([
      [{ blob: first, name: 'dunmaretto-history-0.xlsx' }],
      [{ blob: second, name: 'dunmaretto-history-1.xlsx' }],
    ]);
    expect(save.mock.calls[0]![0].blob).toBe(first);
    expect(state).toMatchObject({ filesLoading: false });
  });
});
