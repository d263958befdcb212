import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FileSaver } from './file-saver';
import { ShareService } from './share.service';

describe('ShareService', () => {
  it('downloads, then saves, and is free again whatever happens', () => {
    const save = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: FileSaver, useValue: { save } },
      ],
    });
    vi.spyOn(console, 'error').mockReturnValue();
    const service = TestBed.inject(ShareService);
    const http = TestBed.inject(HttpTestingController);
    const outcomes: string[] = [];
    service.loadFileSuccessEvent$.subscribe(() => outcomes.push('success'));
    service.loadFileErrorEvent$.subscribe(() => outcomes.push('error'));
    const load = () => {
      service.loadFileEvent$.next({ url: '/nft', name: 'nft.png' });
      expect(service.isSharing$.value).toBe(true);
      return http.expectOne('/nft');
    };
    const picture = new Blob(['p']);

    load().flush(picture);
    expect(save.mock.calls).toEqual([[{ blob: picture, name: 'nft.png' }]]);
    load().flush(new Blob(['v'], { type: 'video/mp4' }));
    expect(save).toHaveBeenLastCalledWith(expect.objectContaining({ name: 'nft.mp4' }));
    load().flush(new Blob(['d'], { type: 'image/svg+xml' }));
    expect(save).toHaveBeenLastCalledWith(expect.objectContaining({ name: 'nft.svg' }));
    load().flush(new Blob([]));
    load().flush(new Blob(['<html>'], { type: 'text/html;charset=utf-8' }));
    load().flush(null, { status: 500, statusText: 'broken' });
    save.mockImplementation(() => {
      throw new Error('no room');
    });
    load().flush(picture);
    expect(outcomes).toEqual(['success', 'success', 'success', 'error', 'error', 'error', 'error']);
    expect(service.isSharing$.value).toBe(false);
  });
});
