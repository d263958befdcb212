import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { environment } from '@core/environment/environment';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';

/** What the import by our spreadsheet template is, and where to get it. */
@Component({
  selector: 'integration-add-manual-info',
  imports: [AsyncPipe, ExternalLinkDirective, HelpCenterLinkPipe, InfoLinkComponent, TranslatePipe],
  template: `
    <h2 class="font-semibold">{{ 'addIntegration.addManualHeader' | translate }}</h2>
    <p class="text-sm">
      {{ 'addIntegration.manualImportTemplate' | translate }}:
      <a
        linkTarget="_blank"
        class="text-qy-theme-bg-lavender-dark relative underline after:absolute after:-inset-2.5"
        [externalLink]="templateUrl"
        >{{ 'action.download' | translate }}</a
      >
    </p>
    <ui-info-link
      [link]="helpCenterId() | helpCenterLink | async"
      [text]="helpCenterLinkText() | translate"
    />
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddManualInfoComponent {
  readonly helpCenterId = input(360011881840);
  readonly helpCenterLinkText = input('addIntegration.manualImportHint');

  protected readonly templateUrl = inject(environment).importTemplateUrl;
}
