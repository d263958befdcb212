import { inject } from '@angular/core';
import { environment } from '@core/environment/environment';

/** Whether this build was made for the phone. It may still run in a browser: see `phone/native.ts`. */
export const injectIsPhoneBuild = (): boolean => inject(environment).platform === 'mobile';
