import type { Routes } from '@angular/router';

export const DEVELOPMENT_ROUTES: Routes = [
  {
    path: 'gallery',
    loadComponent: () => import('@shell/gallery/gallery.page').then(file => file.GalleryPage),
  },
  {
    path: 'gallery/:names',
    loadComponent: () => import('@shell/gallery/gallery.page').then(file => file.GalleryPage),
  },
];
