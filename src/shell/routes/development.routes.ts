import type { Routes } from '@angular/router';

/** Pages for developers: none in a build that people get. */
export const DEVELOPMENT_ROUTES: Routes = [];
