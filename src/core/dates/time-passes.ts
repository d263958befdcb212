import type { Signal } from '@angular/core';
import { InjectionToken } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval } from 'rxjs';

const PAUSE = 30_000;

/** Changes twice a minute. What tells how long ago something was reads it, so that it goes on counting. */
export const TIME_PASSES = new InjectionToken<Signal<number>>('TIME_PASSES', {
  providedIn: 'root',
  factory: () => toSignal(interval(PAUSE), { initialValue: 0 }),
});
