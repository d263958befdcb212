/**
 * Loads what comes after the sign-in while people still type: on an old phone it takes seconds. Not before they do,
 * since the first page shall be light.
 */
export function loadSignedInPagesAhead(): void {
  // The page that needs them meets the same failure, and reports it.
  import('./signed-in.routes')
    .then(() => import('@dashboard/page/dashboard.component'))
    .catch(() => undefined);
  import('@shell/sign-in/login/two-fa/user-two-fa-login.component').catch(() => undefined);
}
