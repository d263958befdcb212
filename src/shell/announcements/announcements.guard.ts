import { inject } from '@angular/core';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { AnnouncementStateService } from './announcement-state.service';

/**
 * For `canMatch`: the news are asked for beside the first requests of the page, since that runs before the other guards
 * do. It also runs when an open page only changes its query, which is no visit.
 */
export function announcementsAheadGuard(): boolean {
  if (!inject(NavigationService).activeUrl().startsWith(NavigationRoutes.Dashboard)) {
    inject(AnnouncementStateService).prepareVisitEvent$.next();
  }
  return true;
}
