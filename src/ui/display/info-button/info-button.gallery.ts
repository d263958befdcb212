import { ChangeDetectionStrategy, Component } from '@angular/core';
import { InfoButtonComponent } from './info-button.component';

/** Explanations for the component page of the development build. */
@Component({
  selector: 'app-gallery-info-button',
  imports: [InfoButtonComponent],
  template: `
    <p>Cost basis <ui-info-button label="What you paid for what you sold." /></p>
    <p>Method <ui-info-button label="Decides which purchase counts as sold first." [content]="withLink" /></p>
    <ng-template #withLink>
      <p class="p-1 text-xs">Decides which purchase counts as sold first. <a href="/gallery">More</a></p>
    </ng-template>
  `,
  host: { class: 'bg-qy-card-background border-qy-border-outer block rounded-lg border p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoButtonGalleryComponent {}
