import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { TopMargin } from '@core/vocabulary/layout';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { StickyBarComponent } from '../lists/sticky-bar.component';

/** Stands in for a tab whose code could not be loaded. */
@Component({
  selector: 'dashboard-tab-load-error',
  imports: [LoadErrorComponent, StickyBarComponent],
  template: `
    <dashboard-sticky-bar [topMarginType]="topMarginType()">
      <ng-content select="[tabsContent]" />
    </dashboard-sticky-bar>
    <ui-load-error
      class="bg-qy-card-background border-qy-theme-border-gray-lighter rounded-b-xl border-x border-b"
      (refresh)="reload()"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabLoadErrorComponent {
  private readonly document = inject(DOCUMENT);

  readonly topMarginType = input(TopMargin.NONE);

  /** The browser remembers a failed import until the app is loaded anew. The address leads back to the tab. */
  protected reload(): void {
    this.document.location.reload();
  }
}
