import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** A vote for a source that can't be connected yet. It counts at once; the page sends it. */
@Component({
  selector: 'integration-voting',
  imports: [DsButtonComponent, MobilePhysicalFeedbackDirective, TranslatePipe],
  template: `
    <p class="text-sm">{{ label() | translate }}</p>
    <ds-button
      mobilePhysicalFeedback
      feedbackOnEvent="handleClick"
      class="phablet:max-w-[330px] w-full"
      fullWidth
      [height]="32"
      [iconType]="Icon.THUMB_UP"
      [type]="voted() ? Type.Ghost : Type.Fourth"
      [pressed]="voted()"
      [aria-label]="(label() | translate) + ': ' + voteCount()"
      [disabled]="loading()"
      (handleClick)="toggle()"
    >
      {{ voteCount() }}
    </ds-button>
  `,
  host: { class: 'flex flex-col items-center gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationVotingComponent {
  readonly voted = model(false);
  readonly voteCount = model(0);
  readonly loading = input.required<boolean>();
  readonly label = input('addIntegration.vote');

  readonly vote = output();

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;

  protected toggle(): void {
    if (this.loading()) return;
    this.voted.update(voted => !voted);
    this.voteCount.update(count => count + (this.voted() ? 1 : -1));
    this.vote.emit();
  }
}
