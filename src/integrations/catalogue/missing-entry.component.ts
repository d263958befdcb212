/*
 * Chooses between a spinner, an error with a retry and the hint for unlisted sources. Waiting is
 * tested first, so the spinner hides a failure until the parent stops waiting. Failure comes
 * before the hint, because a catalogue that did not load says nothing about whether the source
 * exists.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { NotListedComponent } from './not-listed.component';

/** Takes the place of an add page's form while its source is not there: still loading, failed or unknown. */
@Component({
  selector: 'integration-missing-entry',
  imports: [DsLoadingSpinnerComponent, LoadErrorComponent, NotListedComponent],
  template: `
    @if (isWaiting()) {
      <div class="flex justify-center py-10"><ds-loading-spinner [size]="Size.XLarge" /></div>
    } @else if (addService.hasCatalogueFailed()) {
      <ui-load-error [isLoading]="addService.isCatalogueRetried()" (refresh)="addService.loadCatalogue()" />
    } @else {
      <integration-not-listed />
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingEntryComponent {
  protected readonly addService = inject(IntegrationAddService);

  /**
   * Decided by the parent, while failure and retry come from the shared service.
   */
  readonly isWaiting = input.required<boolean>();

  protected readonly Size = DsComponentSize;
}
