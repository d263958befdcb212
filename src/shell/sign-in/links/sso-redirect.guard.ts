import type { ActivatedRouteSnapshot, UrlTree } from '@angular/router';
import type { Observable } from 'rxjs';
import { followOnDemand } from './follow-on-demand';

/**
 * The way back from a single sign-on: the address carries the session. One that can't be read leads to the sign-in
 * page, since a navigation that merely fails would leave a freshly started app blank.
 */
export function ssoRedirectGuard({ queryParamMap }: ActivatedRouteSnapshot): Observable<UrlTree> {
  return followOnDemand(({ followSsoLink }) => followSsoLink(queryParamMap.get('u')));
}
