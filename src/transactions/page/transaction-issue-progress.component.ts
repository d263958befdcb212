import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import { formatNumber } from '@core/numbers/number-format';
import { DsProgressBarComponent } from '@design-system/display/progress-bar/progress-bar.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { CalloutType } from '@ui/vocabulary/callout-type';

/** How many of the transactions have no issue, until the user closes it. */
@Component({
  selector: 'transaction-issue-progress',
  imports: [CalloutComponent, DsProgressBarComponent, ExternalLinkComponent, TranslatePipe],
  template: `
    @if (totalTransactionCount() !== 0) {
      <div class="min-h-[50px]">
        @let issues = issuePercentage();
        <!-- Takes its room before there are numbers: the list below would move. -->
        <ui-callout
          id="ui-callout-issue-banner"
          [class.invisible]="withoutIssues() === null"
          [type]="issues ? Callout.Primary : Callout.Success"
          [postfixIcon]="Icon.X"
          (postfixIconClick)="handleClose.emit()"
        >
          <span class="flex flex-wrap items-center gap-x-3 gap-y-1">
            <ds-progress-bar
              class="max-w-40 min-w-20 flex-1"
              [barColor]="issues ? Color.Blue : Color.Green"
              [current]="withoutIssues() ?? 0"
              [max]="totalTransactionCount() ?? 1"
            />
            <span class="font-semibold tabular-nums">{{ progressText() }}</span>
            <span>
              {{
                issues
                  ? ('transactions.issueProgress.unresolved' | translate: { percentage: issues })
                  : ('transactions.issueProgress.resolved' | translate)
              }}
            </span>
            <span>{{ 'transactions.banner.advisoryText' | translate }}</span>
            <ui-external-link
              linkLabelKey="transactions.banner.advisoryLinkText"
              [link]="'transactions.banner.advisoryLink' | translate"
            />
          </span>
        </ui-callout>
      </div>
    }
  `,
  host: { class: 'block empty:hidden' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueProgressComponent {
  private readonly localizationService = inject(LocalizationService);

  /** Both null until they were counted. */
  readonly totalTransactionCount = input<number | null>(null);
  readonly transactionsWithIssuesCount = input<number | null>(null);

  readonly handleClose = output();

  protected readonly Callout = CalloutType;
  protected readonly Color = DsComponentColor;
  protected readonly Icon = DsIconType;

  protected readonly withoutIssues = computed(() => {
    const [total, withIssues] = [this.totalTransactionCount(), this.transactionsWithIssuesCount()];
    return total === null || withIssues === null ? null : total - withIssues;
  });
  /** Rounded down: 100 % says that nothing is left to do. */
  protected readonly progressPercentage = computed(() => {
    const [total, withoutIssues] = [this.totalTransactionCount(), this.withoutIssues()];
    return total && withoutIssues !== null ? Math.floor((withoutIssues / total) * 100) : 0;
  });
  /** As the text beside it writes the rest: some languages put a space before the sign. */
  protected readonly progressText = computed(() =>
    formatNumber(this.progressPercentage() / 100, this.localizationService.getUserLocale(), {
      style: 'percent',
    }),
  );
  protected readonly issuePercentage = computed(() => 100 - this.progressPercentage());
}
