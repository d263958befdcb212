import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { CalloutType } from '@ui/vocabulary/callout-type';

/** Offers the history that a user left in Dunmaretto, or tells where to get it. */
@Component({
  selector: 'transaction-migration-history-download',
  imports: [
    CalloutComponent,
    DsButtonComponent,
    DsLoadingSpinnerComponent,
    ExternalLinkComponent,
    TranslatePipe,
  ],
  template: `
    <ui-callout [type]="Callout.Warning" [icon]="Icon.DOCUMENT_DOWNLOAD">
      @if (loading()) {
        <ds-loading-spinner [size]="Size.Large" />
      } @else if (urls()?.length) {
        <span>{{ 'migrationTool.historyDownloadHint' | translate }}</span>
        <ds-button
          class="mt-3"
          [fullWidth]="true"
          [type]="Type.Primary"
          [aria-label]="'migrationTool.historyDownloadButton' | translate"
          [disabled]="filesLoading()"
          (handleClick)="download.emit()"
        >
          @if (filesLoading()) {
            <ds-loading-spinner />
          } @else {
            {{ 'migrationTool.historyDownloadButton' | translate }}
          }
        </ds-button>
      } @else {
        <span>{{ 'migrationTool.historyNoDownloadHint' | translate }}</span>
        <ui-external-link
          class="mt-1"
          linkLabelKey="migrationTool.historyHelpButton"
          [link]="'migrationTool.historyHelpButtonLink' | translate"
        />
      }
    </ui-callout>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationHistoryDownloadComponent {
  readonly loading = input(false);
  readonly filesLoading = input(false);
  readonly urls = input<readonly string[] | null>();

  readonly download = output();

  protected readonly Callout = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
}
