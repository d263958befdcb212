/*
 * Shows a pull area that loads nothing: the template hands the component to its own handler, which
 * stops it after two seconds.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PullToRefreshComponent } from './pull-to-refresh.component';

/** A refresh that ends by itself, for the component page of the development build. */
@Component({
  selector: 'app-gallery-pull-to-refresh',
  imports: [PullToRefreshComponent],
  template: `
    <ui-pull-to-refresh #pull (handleRefresh)="stopSoon(pull)">
      <div
        refreshContent
        class="bg-qy-card-background border-qy-border-outer h-96 rounded-lg border border-solid p-4"
      >
        Pull here
      </div>
    </ui-pull-to-refresh>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PullToRefreshGalleryComponent {
  protected stopSoon(pull: PullToRefreshComponent): void {
    // The stop must come later: `handleRefresh` is emitted before the component starts refreshing,
    // so a stop made at once would be overridden and the spinner would stay.
    setTimeout(() => pull.stopRefresh(), 2000);
  }
}
