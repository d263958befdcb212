import { TopMargin } from '@core/vocabulary/layout';
import type { Observable } from 'rxjs';
import {
  catchError,
  combineLatest,
  defer,
  distinctUntilChanged,
  fromEvent,
  map,
  of,
  shareReplay,
  startWith,
} from 'rxjs';
import { isNativeApp, isNativeIOS } from './phone/native';
import { getPhoneInfo } from './phone/phone-model';

/** What the screen of an iPhone cuts out of the status bar, by its model ("iPhone15,2"). */
export function getTopMarginOfModel(model: string): TopMargin {
  const digits = model.replace('iPhone', '');
  const major = Number(digits.slice(0, 2));
  const minor = Number(digits.charAt(3));
  if (digits.length < 4 || Number.isNaN(major) || Number.isNaN(minor)) {
    return TopMargin.NONE;
  }
  if (major >= 16 || (major === 15 && minor >= 2)) {
    return TopMargin.DYNAMIC_ISLAND;
  }
  const hasNotch = major >= 10 && !(major === 10 && minor <= 5) && !(major === 14 && minor === 6);
  return hasNotch ? TopMargin.TOP_NOTCH : TopMargin.NONE;
}

/** Tells an iPhone that is turned by its width: a keyboard takes so much height that an upright one may seem turned. */
const isTurned$ = defer(() => {
  const query = matchMedia('(min-width: 500px)');
  return fromEvent(query, 'change').pipe(
    startWith(null),
    map(() => query.matches),
  );
});

/**
 * Without a cut-out until the phone has told its model, which it is asked once. On a turned phone it stands beside the
 * page, which the styles keep clear of it.
 */
export const topMarginType$: Observable<TopMargin> = defer(() =>
  isNativeIOS() ? combineLatest([getPhoneInfo(), isTurned$]) : of([null, false] as const),
).pipe(
  map(([phone, isTurned]) => (phone && !isTurned ? getTopMarginOfModel(phone.model) : TopMargin.NONE)),
  catchError((error: unknown) => {
    console.error(error);
    return of(TopMargin.NONE);
  }),
  startWith(TopMargin.NONE),
  distinctUntilChanged(),
  shareReplay(1),
);

export const hasDynamicIsland$ = topMarginType$.pipe(map(type => type === TopMargin.DYNAMIC_ISLAND));
export const hasIPhoneNotch$ = topMarginType$.pipe(map(type => type === TopMargin.TOP_NOTCH));

const marginClasses: Record<TopMargin, string> = {
  [TopMargin.DYNAMIC_ISLAND]: 'mt-[110px]',
  [TopMargin.TOP_NOTCH]: 'mt-28',
  [TopMargin.NONE]: 'mt-[calc(96px+env(safe-area-inset-top))]',
};
export const topMarginClass$ = topMarginType$.pipe(map(type => marginClasses[type]));

const paddingValues: Record<TopMargin, string> = {
  [TopMargin.DYNAMIC_ISLAND]: '50px',
  [TopMargin.TOP_NOTCH]: '35px',
  [TopMargin.NONE]: 'env(safe-area-inset-top)',
};
export const topPaddingValue$ = topMarginType$.pipe(map(type => paddingValues[type]));

/** How far the phone's status bar covers the page, in px: for what needs a number and no style. */
export const safeAreaTop$: Observable<number> = defer(() =>
  isNativeApp() ? fromEvent(window, 'resize', { passive: true }).pipe(startWith(null)) : of(null),
).pipe(
  map(() => parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--safe-area-top')) || 0),
  distinctUntilChanged(),
);
