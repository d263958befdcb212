// Written by scripts/gallery.mjs from the files *.gallery.ts.
import type { Type } from '@angular/core';

export const SAMPLES: { name: string; load: () => Promise<Type<unknown>> }[] = [
  {
    name: 'button',
    load: () => import('@design-system/display/button/button.gallery').then(file => file.ButtonGallery),
  },
];
