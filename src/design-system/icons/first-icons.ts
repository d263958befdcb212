// Written by scripts/icons.mjs from icons.json: change the table there.
import type { Type } from '@angular/core';
import { signal } from '@angular/core';
import type { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
import { DsIconAppleComponent } from './family/ds-icon-apple.component';
import { DsIconCheckComponent } from './family/ds-icon-check.component';
import { DsIconCheckCircleComponent } from './family/ds-icon-check-circle.component';
import { DsIconCoinbaseComponent } from './family/ds-icon-coinbase.component';
import { DsIconExclamationCircleComponent } from './family/ds-icon-exclamation-circle.component';
import { DsIconEyeComponent } from './family/ds-icon-eye.component';
import { DsIconEyeOffComponent } from './family/ds-icon-eye-off.component';
import { DsIconGoogleComponent } from './family/ds-icon-google.component';
import { DsIconMinusComponent } from './family/ds-icon-minus.component';
import { DsIconRefreshComponent } from './family/ds-icon-refresh.component';
import { DsIconXComponent } from './family/ds-icon-x.component';
import { DsIconXCircleComponent } from './family/ds-icon-x-circle.component';

/** What `ds-icon` shows from the start: the icons of the signed-out pages, and what `preload.ts` adds to them. */
export const firstIcons = new Map<DsIconType, Type<DsIconBase>>([
  [DsIconType.APPLE, DsIconAppleComponent],
  [DsIconType.CHECK, DsIconCheckComponent],
  [DsIconType.CHECK_CIRCLE, DsIconCheckCircleComponent],
  [DsIconType.COINBASE, DsIconCoinbaseComponent],
  [DsIconType.EXCLAMATION_CIRCLE, DsIconExclamationCircleComponent],
  [DsIconType.EYE, DsIconEyeComponent],
  [DsIconType.EYE_OFF, DsIconEyeOffComponent],
  [DsIconType.GOOGLE, DsIconGoogleComponent],
  [DsIconType.MINUS, DsIconMinusComponent],
  [DsIconType.REFRESH, DsIconRefreshComponent],
  [DsIconType.X, DsIconXComponent],
  [DsIconType.X_CIRCLE, DsIconXCircleComponent],
]);

/** `iconRegistry`, once it is loaded. */
export const allIcons = signal<ReadonlyMap<DsIconType, Type<DsIconBase>> | null>(null);
