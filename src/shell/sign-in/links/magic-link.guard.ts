import type { ActivatedRouteSnapshot, GuardResult, MaybeAsync } from '@angular/router';
import { followOnDemand } from './follow-on-demand';

/** Signs people in who come with the code of a mail, whichever signed-out page the link names. */
export function magicLinkGuard({ queryParamMap }: ActivatedRouteSnapshot): MaybeAsync<GuardResult> {
  const code = queryParamMap.get('m');
  return !code || followOnDemand(({ followMagicLink }) => followMagicLink(code, queryParamMap));
}
