import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LoadErrorComponent } from './load-error.component';

/** A failed load for the component page of the development build. */
@Component({
  selector: 'app-gallery-load-error',
  imports: [LoadErrorComponent],
  template: `<ui-load-error class="bg-qy-card-background rounded-lg" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadErrorGalleryComponent {}
