import type { ElementRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TopMargin } from '@core/vocabulary/layout';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CodeLoadErrorComponent } from '@ui/table/load-error/code-load-error.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { StickyBarComponent } from '../lists/sticky-bar.component';
import { InsightsGridComponent } from './insights-grid.component';
import { InsightsTabStateService } from './insights-tab-state.service';

/** The dashboard's tab of facts about the portfolio. */
@Component({
  selector: 'dashboard-insights-tab',
  imports: [
    CodeLoadErrorComponent,
    DsLoadingSpinnerComponent,
    InsightsGridComponent,
    LoadErrorComponent,
    StickyBarComponent,
    TranslatePipe,
  ],
  template: `
    <dashboard-sticky-bar [topMarginType]="topMarginType()">
      <ng-content select="[tabsContent]" />
    </dashboard-sticky-bar>
    <div #content class="pt-4" [style.min-height.px]="heldHeight()">
      @if (!hasTransactions()) {
        <div class="flex flex-col items-center gap-2 px-4 py-16 text-center">
          <h2 class="text-base font-semibold">{{ 'insights.emptyHeading' | translate }}</h2>
          <p class="text-qy-theme-fg-gray-dark text-sm">{{ 'insights.emptyText' | translate }}</p>
        </div>
      } @else {
        @defer (on viewport; prefetch on idle) {
          @if (isLoading()) {
            <div class="sticky top-16 flex h-96 items-start justify-center pt-12">
              <ds-loading-spinner [size]="Size.Large" [color]="Color.Blue" />
            </div>
          } @else if (insights(); as insights) {
            <dashboard-insights-grid [insights]="insights" />
          } @else if (error()) {
            <ui-load-error (refresh)="state.reloadInsightsTab$.next()" />
          }
        } @placeholder {
          <div class="h-96"></div>
        } @error {
          <ui-code-load-error />
        }
      }
    </div>
  `,
  host: { class: 'block' },
  providers: [InsightsTabStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsTabComponent {
  protected readonly state = inject(InsightsTabStateService);

  /** Without any there is nothing to tell, whatever is loading. */
  readonly hasTransactions = input(true);
  readonly topMarginType = input(TopMargin.NONE);

  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;
  protected readonly insights = toSignal(this.state.insights$);
  protected readonly error = toSignal(this.state.insightsError$);
  protected readonly isLoading = toSignal(this.state.isInsightsLoading$, { requireSync: true });
  /** The spinner takes as much room as the cards before it: a shorter page would scroll away under the reader. */
  protected readonly heldHeight = computed(() =>
    // Not at the first load: the browser would lay out a page that is still being built.
    this.isLoading() && untracked(this.insights) ? untracked(this.content)?.nativeElement.offsetHeight : null,
  );
}
