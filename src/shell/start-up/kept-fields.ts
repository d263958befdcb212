import { injectEffects } from '@core/state/effects';
import { fromEvent } from 'rxjs';

/**
 * When Safari shows a page again that it has kept, it empties passwords and fields without autocompletion: in a task
 * after `pageshow`, and without an event. The forms still hold what stood there, so it is written into them again.
 */
export const injectKeptFields = (): void =>
  injectEffects().register(fromEvent(window, 'pageshow'), () =>
    document.querySelectorAll<HTMLInputElement>('[autocomplete]').forEach(field => {
      const { value } = field;
      // An empty text would take away what the browser itself has filled in.
      if (value) setTimeout(() => (field.value ||= value));
    }),
  );
