// Written by scripts/gallery.mjs from the files *.gallery.ts.
import type { Type } from '@angular/core';

export const SAMPLES: { name: string; load: () => Promise<Type<unknown>> }[] = [
  {
    name: 'avatar',
    load: () =>
      import('@design-system/display/avatar/avatar.gallery').then(file => file.AvatarGalleryComponent),
  },
  {
    name: 'badge',
    load: () => import('@design-system/display/badge/badge.gallery').then(file => file.BadgeGalleryComponent),
  },
  {
    name: 'button',
    load: () => import('@design-system/display/button/button.gallery').then(file => file.ButtonGallery),
  },
  {
    name: 'card',
    load: () => import('@design-system/display/card/card.gallery').then(file => file.CardGalleryComponent),
  },
  {
    name: 'expansion-panel',
    load: () =>
      import('@design-system/display/expansion-panel/expansion-panel.gallery').then(
        file => file.ExpansionPanelGalleryComponent,
      ),
  },
  {
    name: 'flip-card',
    load: () =>
      import('@design-system/display/flip-card/flip-card.gallery').then(
        file => file.FlipCardGalleryComponent,
      ),
  },
  {
    name: 'logo',
    load: () => import('@design-system/display/logo/logo.gallery').then(file => file.LogoGalleryComponent),
  },
  {
    name: 'progress-bar',
    load: () =>
      import('@design-system/display/progress-bar/progress-bar.gallery').then(
        file => file.ProgressBarGalleryComponent,
      ),
  },
  {
    name: 'skeleton',
    load: () =>
      import('@design-system/display/skeleton/skeleton.gallery').then(file => file.SkeletonGalleryComponent),
  },
  {
    name: 'spinner',
    load: () =>
      import('@design-system/display/spinner/spinner.gallery').then(file => file.SpinnerGalleryComponent),
  },
  {
    name: 'steps',
    load: () => import('@design-system/display/steps/steps.gallery').then(file => file.StepsGalleryComponent),
  },
  {
    name: 'tab',
    load: () => import('@design-system/display/tab/tab.gallery').then(file => file.TabGalleryComponent),
  },
  {
    name: 'button-radio',
    load: () =>
      import('@design-system/forms/button-radio/button-radio.gallery').then(
        file => file.ButtonRadioGalleryComponent,
      ),
  },
  {
    name: 'checkbox',
    load: () =>
      import('@design-system/forms/checkbox/checkbox.gallery').then(file => file.CheckboxGalleryComponent),
  },
  {
    name: 'dropdown',
    load: () =>
      import('@design-system/forms/dropdown/dropdown.gallery').then(file => file.DropdownGalleryComponent),
  },
  {
    name: 'input',
    load: () => import('@design-system/forms/input/input.gallery').then(file => file.InputGalleryComponent),
  },
  {
    name: 'switch-toggle',
    load: () =>
      import('@design-system/forms/switch-toggle/switch-toggle.gallery').then(
        file => file.SwitchToggleGalleryComponent,
      ),
  },
  {
    name: 'icons',
    load: () => import('@design-system/icons/icons.gallery').then(file => file.IconsGalleryComponent),
  },
  {
    name: 'overlay',
    load: () =>
      import('@design-system/overlay/panel/overlay.gallery').then(file => file.OverlayGalleryComponent),
  },
  {
    name: 'tooltip',
    load: () =>
      import('@design-system/overlay/tooltip/tooltip.gallery').then(file => file.TooltipGalleryComponent),
  },
  { name: 'modal', load: () => import('@ui/modal/modal.gallery').then(file => file.ModalGalleryComponent) },
  {
    name: 'sidebar',
    load: () => import('@ui/modal/sidebar/sidebar.gallery').then(file => file.SidebarGalleryComponent),
  },
];
