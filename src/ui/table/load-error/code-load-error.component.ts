import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { LoadErrorComponent } from './load-error.component';

/** Stands in for a part of the page whose code could not be loaded. */
@Component({
  selector: 'ui-code-load-error',
  imports: [LoadErrorComponent],
  template: '<ui-load-error [asksByItself]="false" (refresh)="reload()" />',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeLoadErrorComponent {
  private readonly document = inject(DOCUMENT);

  /** The browser remembers a failed import until the app is loaded anew. The address leads back to the page. */
  protected reload(): void {
    this.document.location.reload();
  }
}
