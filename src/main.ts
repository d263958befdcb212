import { createApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { keepTranslatedTextsCurrent } from '@core/device/web/translated-texts';
import { nextTask } from '@core/turns/turns';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { AppComponent } from '@shell/root/app.component';
import { appConfig } from '@shell/root/app.config';
// Every page loads these after its first picture. In files of their own they would bring larger ones along.
import '@ui/focus/focus-keeper.component';
import '@ui/snackbar/snackbar.component';

async function start(): Promise<void> {
  // Each in a task of its own: on an old phone all take long, and the browser can draw and answer in between.
  await nextTask();
  const app = await createApplication(appConfig);
  await nextTask();
  app.injector.get(UserSettingsStateService);
  await nextTask();
  app.bootstrap(AppComponent);
  await nextTask();
  app.injector.get(Router).initialNavigation();
}

if (BUILD_PLATFORM === 'web') keepTranslatedTextsCurrent();
start().catch((error: unknown) => console.error(error));
