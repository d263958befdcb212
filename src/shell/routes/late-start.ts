import { inject } from '@angular/core';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslationService } from '@core/translations/translation.service';
import { TranslateService } from '@ngx-translate/core';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { Subject, finalize, ignoreElements, merge, switchMap, take, tap, timer } from 'rxjs';

const MESSAGE_ID = 'late-start';
/** How long people look at a spinner before they are offered another try, in ms. */
const PATIENCE = 8000;

/** For a stream that the first page waits for. Silent back ends would leave people alone with the spinner. */
export function injectLateStart<Answer>(loadAnew: () => void): MonoTypeOperatorFunction<Answer> {
  const { addSnackbar$, closeSnackbar$ } = inject(SnackbarService);
  const { isTranslationsLoaded$ } = inject(TranslationService);
  const texts = inject(TranslateService);
  const tryAgain$ = new Subject<void>();
  const close = () => closeSnackbar$.next(MESSAGE_ID);
  const tell = () =>
    addSnackbar$.next({
      id: MESSAGE_ID,
      content: String(texts.instant('error.somethingWentWrong')),
      context: 'error',
      hasHideButton: false,
      actions: [{ label: String(texts.instant('action.refresh')), handleClick: () => tryAgain$.next() }],
    });
  const late$ = merge(isTranslationsLoaded$, tryAgain$.pipe(tap(close), tap(loadAnew))).pipe(
    switchMap(() => timer(PATIENCE)),
    tap(tell),
    ignoreElements(),
  );
  return answer$ => merge(answer$, late$).pipe(take(1), finalize(close));
}
