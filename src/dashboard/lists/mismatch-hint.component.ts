import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environmentRecord } from '@core/environment/environment';
import { TranslatePipe } from '@ngx-translate/core';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';

/** Says what a mismatch is, and where to read more. */
@Component({
  selector: 'dashboard-mismatch-hint',
  imports: [ExternalLinkComponent, TranslatePipe],
  template: `
    {{ 'holding.mismatch.hint' | translate }}
    <ui-external-link
      class="inline-flex!"
      color="blue"
      linkLabelKey="holding.mismatch.hintLearnMore"
      [link]="article"
    />
  `,
  host: { class: 'block text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MismatchHintComponent {
  protected readonly article = `${environmentRecord.helpCenterUrl}/hc/articles/360012172479`;
}
