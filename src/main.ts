import { createApplication } from '@angular/platform-browser';
import { AppComponent } from '@shell/root/app.component';
import { appConfig } from '@shell/root/app.config';

async function start(): Promise<void> {
  const app = await createApplication(appConfig);
  // Shown in a task of its own: on an old phone both take long, and the browser can draw and answer in between.
  await new Promise(resolve => setTimeout(resolve));
  app.bootstrap(AppComponent);
}

start().catch((error: unknown) => console.error(error));
