import { LocationStrategy } from '@angular/common';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import type { ApplicationConfig } from '@angular/core';
import { ErrorHandler, provideBrowserGlobalErrorListeners } from '@angular/core';
import {
  UrlSerializer,
  provideRouter,
  withComponentInputBinding,
  withDisabledInitialNavigation,
} from '@angular/router';
import { provideAppsFlyerTracking } from '@core/analytics/provide-apps-flyer-tracking';
import { provideDevice } from '@core/device/provide-device';
import { SentryErrorHandler } from '@core/errors/sentry-error-handler';
import { answerLimitInterceptor } from '@core/http/answer-limit.interceptor';
import { changeInterceptor, turnInterceptor } from '@core/http/change.interceptor';
import { provideClientBackend } from '@core/http/client-backend';
import { apiHeadersInterceptor, frontendUrlInterceptor } from '@core/http/client-headers.interceptors';
import { connectionInterceptor } from '@core/http/connection.interceptor';
import { ownTaskInterceptor } from '@core/http/own-task.interceptor';
import { provideMaintenanceDetection } from '@core/http/provide-maintenance-detection';
import { recaptchaInterceptor } from '@core/http/recaptcha.interceptor';
import { AppLocationStrategy } from '@core/navigation/app-location-strategy';
import { AppUrlSerializer } from '@core/navigation/app-url-serializer';
import { Turns } from '@core/turns/turns';
import { provideGlobalStore } from '@data/store/provide-global-store';
import { httpErrorInterceptor, userAuthInterceptor } from '@data/user/session/session.interceptors';
import { provideTranslateService } from '@ngx-translate/core';
import { APP_ROUTES } from '@shell/routes/app.routes';
import { provideAndroidBackButton } from '@shell/start-up/provide-android-back-button';
import { provideTagManager } from '@shell/start-up/provide-tag-manager';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: SentryErrorHandler },
    provideHttpClient(
      withInterceptors([
        turnInterceptor,
        ownTaskInterceptor,
        apiHeadersInterceptor,
        frontendUrlInterceptor,
        userAuthInterceptor,
        // Reads the header that the one before it has set.
        httpErrorInterceptor,
        connectionInterceptor,
        recaptchaInterceptor,
        answerLimitInterceptor,
        changeInterceptor,
      ]),
    ),
    provideMaintenanceDetection(),
    // After all that provide the client.
    provideClientBackend(),
    provideTranslateService(),
    provideDevice(),
    provideAppsFlyerTracking(),
    provideGlobalStore(),
    provideAndroidBackButton(),
    provideTagManager(),
    Turns,
    provideRouter(APP_ROUTES, withComponentInputBinding(), withDisabledInitialNavigation()),
    { provide: UrlSerializer, useClass: AppUrlSerializer },
    { provide: LocationStrategy, useClass: AppLocationStrategy },
  ],
};
