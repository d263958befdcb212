import { inject } from '@angular/core';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { distinctUntilChanged, filter, map } from 'rxjs';

/**
 * Begins each page at its top. The router's own way would also jump at each change of the query, where pages keep
 * their tabs and filters. On the way back the browser restores the place.
 */
export function injectPageScroll(): void {
  const navigationService = inject(NavigationService);
  const newPage$ = navigationService.activeUrl$.pipe(
    map(url => url.split('?')[0]),
    distinctUntilChanged(),
    filter(() => !navigationService.isHistoryStep()),
  );
  injectEffects().register(newPage$, () => window.scrollTo(0, 0));
}
