import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsExpansionPanelComponent } from './expansion-panel.component';

/** Expansion panels for the component page of the development build. */
@Component({
  selector: 'app-gallery-expansion-panel',
  imports: [DsExpansionPanelComponent],
  template: `
    <div class="flex flex-col gap-4">
      <ds-expansion-panel title="Closed">Content</ds-expansion-panel>
      <ds-expansion-panel title="Open" [expanded]="true">Content</ds-expansion-panel>
      <ds-expansion-panel title="With an error" [expanded]="true" [hasError]="true"
        >Content</ds-expansion-panel
      >
      <ds-expansion-panel
        class="max-w-60"
        title="A title that is too long for its line ends with an ellipsis"
      />
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpansionPanelGalleryComponent {}
