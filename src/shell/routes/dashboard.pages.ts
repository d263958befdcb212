import type { Route, UrlSegment } from '@angular/router';
import type { Observable } from 'rxjs';
import { tap } from 'rxjs';
import { userAuthenticatedGuard } from './session.guards';

export const loadAnnouncements = () =>
  import('@shell/announcements/route-with-announcement.component').then(
    file => file.RouteWithAnnouncementComponent,
  );
export const loadDashboard = () =>
  import('@dashboard/page/dashboard.component').then(file => file.DashboardComponent);

export function loadDashboardAhead(): void {
  // The router meets the same failure, and reports it.
  Promise.all([loadAnnouncements(), loadDashboard()]).catch(() => undefined);
}

/**
 * For signed-in people only. The dashboard, where most of them start, loads while the guards and their code are still
 * under way; the router itself would begin afterwards.
 */
export function signedInGuard(_route: Route, segments: UrlSegment[]): Observable<boolean> {
  return userAuthenticatedGuard().pipe(
    tap(isLoggedIn => {
      if (isLoggedIn && segments[0]?.path === 'dashboard') loadDashboardAhead();
    }),
  );
}
