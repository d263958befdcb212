import type { Route, Routes } from '@angular/router';
import { browserSupportedGuard, translationsLoadedGuard } from '@core/http/route-guards';
import { magicLinkGuard } from '@shell/sign-in/links/magic-link.guard';
import { ssoRedirectGuard } from '@shell/sign-in/links/sso-redirect.guard';
import { UserLoginComponent } from '@shell/sign-in/login/user-login.component';
import { hiddenCodeGuard } from '@shell/sign-in/reset-password/hidden-code.guard';
// On hand when the first of these pages shows.
import '@ui/layout/external-menu-bar/external-menu-bar.component';
import { LayoutExternalComponent } from '@ui/layout/external/layout-external.component';
import { sessionCheckedGuard, userUnauthenticatedGuard } from './session.guards';

/** The pages that sign people in. A link that does so may name any of them, also the one that is open. */
const forSignedOut = (...before: NonNullable<Route['canActivate']>): Route => ({
  canActivate: [...before, userUnauthenticatedGuard, magicLinkGuard],
  runGuardsAndResolvers: 'paramsOrQueryParamsChange',
});

/** The pages that need no account. The sign-in page comes along, since most people who get here see it first. */
export const SIGNED_OUT_ROUTES: Routes = [
  {
    path: '',
    component: LayoutExternalComponent,
    canActivate: [translationsLoadedGuard],
    children: [
      {
        path: 'browser-not-supported',
        loadComponent: () =>
          import('@ui/pages/browser-support/browser-support.component').then(
            file => file.BrowserSupportComponent,
          ),
      },
      { path: 'login', component: UserLoginComponent, ...forSignedOut(browserSupportedGuard) },
      // Shows nothing: its guard always leads on.
      { path: 'sso', canActivate: [browserSupportedGuard, ssoRedirectGuard], children: [] },
      { path: 'start-agent', redirectTo: 'login' },
      {
        path: 'register',
        ...forSignedOut(),
        loadComponent: () =>
          import('@shell/sign-in/register/user-register.component').then(file => file.UserRegisterComponent),
      },
      {
        path: '404',
        loadComponent: () =>
          import('@ui/pages/not-found/not-found.component').then(file => file.NotFoundComponent),
      },
      {
        path: 'forgot-password',
        ...forSignedOut(),
        loadComponent: () =>
          import('@shell/sign-in/forgot-password/user-forgot-password.component').then(
            file => file.UserForgotPasswordComponent,
          ),
      },
      {
        path: 'delete-account-confirmation',
        canActivate: [sessionCheckedGuard],
        loadComponent: () =>
          import('@ui/pages/delete-account-confirmation/delete-account-confirmation.component').then(
            file => file.DeleteAccountConfirmationComponent,
          ),
      },
      // Browsers keep the address: people open it elsewhere.
      ...(BUILD_PLATFORM === 'mobile'
        ? [{ path: 'reset-password/:token', canActivate: [hiddenCodeGuard], children: [] }]
        : []),
      {
        path: BUILD_PLATFORM === 'mobile' ? 'reset-password' : 'reset-password/:token',
        canActivate: [sessionCheckedGuard, magicLinkGuard],
        runGuardsAndResolvers: 'paramsOrQueryParamsChange',
        loadComponent: () =>
          import('@shell/sign-in/reset-password/user-reset-password.component').then(
            file => file.UserResetPasswordComponent,
          ),
      },
    ],
  },
];
