import { Injectable, inject } from '@angular/core';
import { FileSaver } from '@core/device/file-saver';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject, forkJoin, map } from 'rxjs';
import { DunmarettoHistoryDataService } from './dunmaretto-history-data.service';

export interface DunmarettoHistoryState {
  /** Null while unknown. */
  urls: string[] | null;
  loading: boolean;
  /** Of the last load of the addresses. */
  error: unknown;
  filesLoading: boolean;
}

const START: DunmarettoHistoryState = { urls: null, loading: false, error: null, filesLoading: false };

/** The files that a user left in Dunmaretto, an older product, to be brought over to this one. */
@Injectable({ providedIn: 'root' })
export class DunmarettoHistoryStateService {
  private readonly data = inject(DunmarettoHistoryDataService);
  private readonly fileSaver = inject(FileSaver);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly requests = injectRequests();
  private readonly state = rxState<DunmarettoHistoryState>(({ set }) => set(START));

  readonly loadDunmarettoHistoryEvent$ = new Subject<void>();
  readonly downloadFilesEvent$ = new Subject<void>();

  readonly dunmarettoHistory$ = this.state.select();

  constructor() {
    this.requests.newest(this.loadDunmarettoHistoryEvent$, {
      start: () => this.state.set({ urls: null, loading: true }),
      request: () => this.data.getHistory(),
      success: urls => this.state.set({ urls, loading: false, error: null }),
      failure: error => this.state.set({ loading: false, error }),
    });
    this.requests.newest(this.downloadFilesEvent$.pipe(map(() => this.state.get('urls') ?? [])), {
      start: urls => this.state.set({ filesLoading: urls.length > 0 }),
      // All or nothing: a history with a gap would be taken for a whole one.
      request: urls => forkJoin(urls.map(url => this.data.downloadFile(url))),
      success: files => {
        this.state.set({ filesLoading: false });
        files.forEach(
          (blob, index) => void this.fileSaver.save({ blob, name: `dunmaretto-history-${index}.xlsx` }),
        );
      },
      failure: error => {
        this.state.set({ filesLoading: false });
        this.failureSnackbar.show('dunmaretto-history', error);
      },
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}
