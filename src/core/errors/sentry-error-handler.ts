import type { ErrorHandler } from '@angular/core';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type * as Sentry from './sentry';

/**
 * Takes every error that nobody caught. The framework marks few of them with an `originalError`; the others stay on
 * the device, in the console.
 */
@Injectable({ providedIn: 'root' })
export class SentryErrorHandler implements ErrorHandler {
  private readonly environment = inject(environment);

  private sdk?: Promise<typeof Sentry>;

  handleError(error: unknown): void {
    const originalError = getOriginalError(error);
    if (originalError === undefined) {
      console.error(error);
      return;
    }
    this.report(originalError ?? error).then(
      eventId => console.error('SentryErrorHandler', eventId, error),
      (reason: unknown) => {
        delete this.sdk;
        console.error('SentryErrorHandler', reason, error);
      },
    );
  }

  /** Gives the id of the report; nothing when this build reports nowhere. */
  private async report(error: unknown): Promise<string | undefined> {
    if (!this.environment.sentryDsn) {
      return undefined;
    }
    this.sdk ??= this.loadSdk();
    return (await this.sdk).captureException(error);
  }

  private async loadSdk() {
    const sdk = await import('./sentry');
    sdk.init({
      dsn: this.environment.sentryDsn,
      environment: this.environment.sentryEnvironment,
      // Left alone it would also report what we keep back, with the addresses and clicks before it.
      defaultIntegrations: false,
    });
    return sdk;
  }
}

function getOriginalError(error: unknown): unknown {
  return typeof error === 'object' && error && 'originalError' in error ? error.originalError : undefined;
}
