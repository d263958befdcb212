import type { Signal } from '@angular/core';
import { computed } from '@angular/core';
import { injectRowLayout } from '../row-layout';

/** Whether details of rows stand in a table; narrower windows show cards. */
export function injectHasDetailTable(): Signal<boolean> {
  const layout = injectRowLayout();
  return computed(() => layout() === 'narrow' || layout() === 'wide');
}
