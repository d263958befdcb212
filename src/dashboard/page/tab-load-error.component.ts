import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TopMargin } from '@core/vocabulary/layout';
import { CodeLoadErrorComponent } from '@ui/table/load-error/code-load-error.component';
import { StickyBarComponent } from '../lists/sticky-bar.component';

/** Stands in for a tab whose code could not be loaded. */
@Component({
  selector: 'dashboard-tab-load-error',
  imports: [CodeLoadErrorComponent, StickyBarComponent],
  template: `
    <dashboard-sticky-bar [topMarginType]="topMarginType()">
      <ng-content select="[tabsContent]" />
    </dashboard-sticky-bar>
    <ui-code-load-error
      class="bg-qy-card-background border-qy-theme-border-gray-lighter rounded-b-xl border-x border-b"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabLoadErrorComponent {
  readonly topMarginType = input(TopMargin.NONE);
}
