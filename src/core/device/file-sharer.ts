import type { BehaviorSubject, Subject } from 'rxjs';

/** Hands a file to other apps; remote files are downloaded first, with the rights of the signed-in user. */
export interface FileSharer {
  loadFileEvent$: Subject<{ url: string; name: string }>;
  shareFileEvent$: Subject<{ blob: Blob; name: string }>;
  loadFileSuccessEvent$: Subject<void>;
  loadFileErrorEvent$: Subject<void>;
  isSharing$: BehaviorSubject<boolean>;
}
