import type { ErrorHandler } from '@angular/core';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { ReplaySubject } from 'rxjs';
import { isFailedImport } from './failed-import';

/** Takes every error that nobody caught: into the console, and once of each kind to those who can mend it. */
@Injectable({ providedIn: 'root' })
export class SentryErrorHandler implements ErrorHandler {
  private readonly environment = inject(environment);

  /** Also tells of the last one before anybody listened. */
  readonly failedImport$ = new ReplaySubject<void>(1);

  handleError(error: unknown): void {
    console.error(error);
    if (isFailedImport(error)) this.failedImport$.next();
    if (!this.environment.sentryDsn) return;
    // Loaded with the first error. One that was thrown without its code would come here again.
    import('./error-report').then(
      ({ sendReport }) => void sendReport(getCause(error), this.environment),
      (reason: unknown) => console.error('The error could not be reported', reason),
    );
  }
}

/** Some parts of the framework wrap what was thrown. */
const getCause = (error: unknown): unknown =>
  (typeof error === 'object' && error && 'originalError' in error && error.originalError) || error;
