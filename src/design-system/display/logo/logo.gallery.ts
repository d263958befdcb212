import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsLogoSquaredComponent } from './logo-squared.component';
import { DsLogoComponent } from './logo.component';

/** Logos for the component page of the development build. */
@Component({
  selector: 'app-gallery-logo',
  imports: [DsLogoComponent, DsLogoSquaredComponent],
  template: `<div class="flex items-center gap-4"><ds-logo /><ds-logo-squared /></div>`,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoGalleryComponent {}
