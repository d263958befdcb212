import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { BehaviorSubject, Subject, merge } from 'rxjs';
import { FileSaver } from './file-saver';
import type { FileSharer } from './file-sharer';

@Injectable({ providedIn: 'root' })
export class ShareService implements FileSharer {
  private readonly http = inject(HttpClient);
  private readonly fileSaver = inject(FileSaver);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();

  readonly loadFileEvent$ = new Subject<{ url: string; name: string }>();
  readonly shareFileEvent$ = new Subject<{ blob: Blob; name: string }>();
  readonly loadFileSuccessEvent$ = new Subject<void>();
  readonly loadFileErrorEvent$ = new Subject<void>();

  readonly isSharing$ = new BehaviorSubject(false);

  constructor() {
    this.requests.newest(this.loadFileEvent$, {
      start: () => this.isSharing$.next(true),
      request: ({ url }) => this.http.get(url, { responseType: 'blob' }),
      success: (blob: Blob | null, { name }) =>
        // A proxy answers with a page of its own.
        blob?.size && !blob.type.startsWith('text/html')
          ? this.shareFileEvent$.next({ blob, name: withEndingOf(blob.type, name) })
          : this.loadFileErrorEvent$.next(),
      failure: () => this.loadFileErrorEvent$.next(),
    });
    this.requests.onSessionEnd(() => this.isSharing$.next(false));
    this.effects.register(this.shareFileEvent$, file => this.share(file));
    this.effects.register(merge(this.loadFileSuccessEvent$, this.loadFileErrorEvent$), () =>
      this.isSharing$.next(false),
    );
  }

  private share(file: { blob: Blob; name: string }): void {
    this.isSharing$.next(true);
    try {
      void this.fileSaver.save(file);
    } catch (error) {
      console.error(error);
      this.loadFileErrorEvent$.next();
      return;
    }
    this.loadFileSuccessEvent$.next();
  }
}

/** Endings that are not the second half of the content type. */
const ENDINGS: Partial<Record<string, string>> = {
  'audio/mpeg': 'mp3',
  'image/svg+xml': 'svg',
  'model/gltf-binary': 'glb',
  'video/quicktime': 'mov',
};

/** Callers name what they share like a photo; a video or drawing under that name would open nowhere. */
function withEndingOf(contentType: string, name: string): string {
  const type = contentType.split(';')[0]?.trim().toLowerCase() ?? '';
  const ending = ENDINGS[type] ?? /^(?:audio|model|video)\/([\w-]+)$/.exec(type)?.[1];
  return ending ? name.replace(/\.\w+$/, `.${ending}`) : name;
}
