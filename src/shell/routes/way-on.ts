import { inject } from '@angular/core';
import type { UrlTree } from '@angular/router';
import type { NavigationRequest } from '@core/navigation/navigation.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { HistoryService } from '@shell/start-up/history.service';
import { toUrlTree } from './to-url-tree';

/**
 * For pages that people are through with, such as the sign-in. Back to one would lead on to where they came from, and
 * seem to do nothing: it leads past them.
 */
export function injectWayOn(): (request: NavigationRequest) => UrlTree {
  const history = inject(HistoryService);
  const isHistoryStep = inject(NavigationService).isHistoryStep();
  return request => {
    if (isHistoryStep) history.goBack();
    return toUrlTree(request);
  };
}
