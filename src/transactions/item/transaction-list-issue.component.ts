/*
 * Shows an issue as a badge and, where the page opens issues, wraps that badge in a button that
 * reports a tap to the parent. The choice comes from an injection token and not from an input, so
 * a page makes it once for the badges below it. Both cases draw the same badge template.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  InjectionToken,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import type { TransactionIssue } from '@core/records/transaction';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentFgColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** Whether the page opens the issues that people tap. Elsewhere their badges only inform. */
export const OPENS_ISSUES = new InjectionToken<boolean>('OPENS_ISSUES', {
  providedIn: 'root',
  // Holds wherever nothing else is provided; a page that provides true for the token gets buttons
  // in the components below it.
  factory: () => false,
});

/** What is wrong with a transaction. */
@Component({
  selector: 'transaction-list-issue',
  imports: [BadgeComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (opensIssues) {
      <button
        type="button"
        class="relative flex max-w-full rounded-md after:absolute after:-inset-2"
        [class]="disabled() ? 'cursor-not-allowed' : 'cursor-pointer'"
        [attr.aria-disabled]="disabled() || null"
        (click)="handleClick($event)"
      >
        <ng-container [ngTemplateOutlet]="badge" />
      </button>
    } @else {
      <ng-container [ngTemplateOutlet]="badge" />
    }

    <ng-template #badge>
      <ui-badge
        backgroundColor="bg-qy-theme-bg-lavender-light"
        [label]="label() | translate"
        [labelTooltipText]="
          opensIssues && disabled() ? ('transactions.tooltip.availableAfterCalculation' | translate) : null
        "
        [icon]="Icon.EXCLAMATION_CIRCLE"
        [iconColor]="Color.Blue"
        [clickable]="opensIssues"
        [disabled]="disabled()"
      />
    </ng-template>
  `,
  host: { class: 'flex max-w-full min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListIssueComponent {
  protected readonly opensIssues = inject(OPENS_ISSUES);

  readonly issue = input.required<TransactionIssue>();
  /** The figures behind the issue are being calculated anew. */
  readonly disabled = input(false);

  readonly issueClick = output<TransactionIssue>();

  protected readonly Color = DsComponentFgColor;
  protected readonly Icon = DsIconType;

  /**
   * The type becomes part of the translation key, so a new issue type needs a label of its own
   * under transaction.issueHandling.
   */
  protected readonly label = computed(() => `transaction.issueHandling.${this.issue().type}.label`);

  protected handleClick(event: Event): void {
    // Keeps the tap from handlers further up, such as one on a surrounding row. It comes before
    // the check, so a tap on a disabled badge is held back as well.
    event.stopPropagation();
    // The button carries aria-disabled and not the disabled attribute, so it still receives
    // clicks. This check is what keeps a disabled issue from being emitted.
    if (!this.disabled()) this.issueClick.emit(this.issue());
  }
}
