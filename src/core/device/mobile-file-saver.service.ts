import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import type { FileSaveRequest } from './file-saver';
import { FileSaver } from './file-saver';
import { handOverFile } from './phone/files';
import { openInAppBrowser } from './phone/in-app-browser';

const errorDuration = 10_000;

/** Names come from users and servers: one path segment, so that the file stays where it belongs. */
export const toFileName = (name: string): string =>
  name.replace(/[/\\\p{Cc}]/gu, '_').replace(/^\.+/, '') || 'file';

/** On a phone a file goes to other apps: the share sheet offers to keep, send or open it. */
@Injectable({ providedIn: 'root' })
export class MobileFileSaver extends FileSaver {
  private readonly errorService = inject(ErrorService);
  private readonly snackbarService = inject(SnackbarService);

  /** The phone refuses a share sheet while another one is open. */
  private handedOver = Promise.resolve(true);

  override save(request: FileSaveRequest): Promise<boolean> {
    this.handedOver = this.handedOver.then(() => this.handOver(request));
    return this.handedOver;
  }

  private async handOver({ blob, url, name }: FileSaveRequest): Promise<boolean> {
    try {
      if (blob) return await handOverFile(blob, toFileName(name));
      if (url) await openInAppBrowser(url);
      return !!url;
    } catch (error) {
      this.showError(error);
      return false;
    }
  }

  private showError(error: unknown): void {
    console.error(error);
    this.snackbarService.addSnackbar$.next({
      id: 'file-save-error',
      // The failure is the phone's own and names paths: the user gets the general text.
      content: this.errorService.getErrorMessage(null),
      context: 'error',
      duration: errorDuration,
      hasHideButton: true,
    });
  }
}
