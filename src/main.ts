import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@shell/root/app.component';
import { appConfig } from '@shell/root/app.config';

bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));
