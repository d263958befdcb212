import type { Routes } from '@angular/router';
import { translationsLoadedGuard } from '@core/http/route-guards';

export const DEVELOPMENT_ROUTES: Routes = [
  {
    path: 'gallery',
    canActivate: [translationsLoadedGuard],
    loadComponent: () => import('@shell/gallery/gallery.page').then(file => file.GalleryPage),
  },
  {
    path: 'gallery/:names',
    canActivate: [translationsLoadedGuard],
    loadComponent: () => import('@shell/gallery/gallery.page').then(file => file.GalleryPage),
  },
];
