import { TestBed } from '@angular/core/testing';
import { injectKeptFields } from './kept-fields';

it('fills again what the browser empties when it returns to a kept page', async () => {
  TestBed.runInInjectionContext(injectKeptFields);
  const field = document.createElement('input');
  field.autocomplete = 'off';
  field.value = 'bitcoin';
  document.body.append(field);
  const emptied = new Promise<void>(done =>
    setTimeout(() => {
      field.value = '';
      done();
    }),
  );
  window.dispatchEvent(new Event('pageshow'));
  await emptied;
  await vi.waitFor(() => expect(field.value).toBe('bitcoin'));
  field.remove();
});
