import type { ActivatedRouteSnapshot } from '@angular/router';
import { RedirectCommand } from '@angular/router';
import { toUrlTree } from '@shell/routes/to-url-tree';

/** Puts the code of a mail into the history's state, where Back and a reload find it: tag managers read addresses. */
export const hiddenCodeGuard = ({ params, queryParams }: ActivatedRouteSnapshot): RedirectCommand =>
  // Another link leads to the same address.
  new RedirectCommand(toUrlTree({ url: '/reset-password', queryParams }), {
    state: params,
    onSameUrlNavigation: 'reload',
  });
