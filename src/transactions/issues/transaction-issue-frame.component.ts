import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  afterNextRender,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import type { IssueType } from '@core/vocabulary/transaction-issues';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { DescriptionAccordionComponent } from '@ui/accordion/description-accordion/description-accordion.component';
import { ISSUE_HELP } from './issue-help';

/** What all fixes have in common: the help above what they ask for, and the buttons at the lower edge of the panel. */
@Component({
  selector: 'transaction-issue-frame',
  imports: [
    AsyncPipe,
    DescriptionAccordionComponent,
    DsButtonComponent,
    DsLoadingSpinnerComponent,
    HelpCenterLinkPipe,
    TranslatePipe,
  ],
  template: `
    <ui-description-accordion
      [teaserKey]="help().teaser"
      [accordionInnerItems]="help().steps"
      [noteKey]="noteKey()"
      [link]="help().article | helpCenterLink | async"
      [(isAccordionOpen)]="isAccordionOpen"
    />
    <ng-content />
    <!-- Over the padding of the panel, down to its edge. -->
    <footer
      class="border-qy-border-outer bg-qy-card-background sticky -bottom-(--padding) z-10 -mx-5 mt-auto -mb-(--padding) flex large-text:flex-wrap gap-3 border-t px-5 pt-4 pb-[max(16px,env(safe-area-inset-bottom))] [--padding:max(24px,env(safe-area-inset-bottom))]"
    >
      @if (actionKey(); as key) {
        <ds-button [type]="Type.Primary" [disabled]="!canAct()" (handleClick)="action.emit()">
          <!-- The text keeps its room, so that nothing moves beside it. -->
          <span class="relative">
            <span [class.opacity-0]="isLoading()">{{ key | translate }}</span>
            @if (isLoading()) {
              <ds-loading-spinner class="absolute inset-0 flex items-center justify-center" />
            }
          </span>
        </ds-button>
      }
      <ds-button [type]="Type.Fourth" (handleClick)="cancelFix.emit()">
        {{ 'action.cancel' | translate }}
      </ds-button>
    </footer>
  `,
  host: { class: 'flex grow flex-col gap-4', '(keydown.enter)': 'handleEnter($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueFrameComponent {
  private readonly injector = inject(Injector);

  readonly type = input.required<IssueType>();
  readonly isHelpOpen = input(false, { transform: booleanAttribute });
  readonly noteKey = input<string | null>(null);
  /** The text of the button that sends the fix; without one there is nothing to send. */
  readonly actionKey = input<string | null>(null);
  readonly isActionDisabled = input(false);
  /** The fix is being sent. */
  readonly isLoading = input(false);

  readonly action = output();
  readonly cancelFix = output();

  protected readonly Type = DsComponentTypes;
  protected readonly help = computed(() => ISSUE_HELP[this.type()]);
  protected readonly isAccordionOpen = linkedSignal(() => this.isHelpOpen());
  protected readonly canAct = computed(
    () => !!this.actionKey() && !this.isActionDisabled() && !this.isLoading(),
  );

  /** In a field it sends the fix, as in panels that have their buttons from `ui-sidebar`. */
  protected handleEnter(event: Event): void {
    if (!(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    if (!this.canAct() || (event as KeyboardEvent).repeat) return;
    // What was typed right before reaches the fix with the next rendering.
    afterNextRender(() => this.action.emit(), { injector: this.injector });
  }
}
