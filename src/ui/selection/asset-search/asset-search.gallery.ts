import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { DropdownOption } from '@core/filter/filter-option';
import { AssetSearchComponent } from './asset-search.component';

/** Asset searches for the component page of the development build. */
@Component({
  selector: 'app-gallery-asset-search',
  imports: [AssetSearchComponent, ReactiveFormsModule],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer grid gap-4 rounded-lg border p-4 sm:grid-cols-2">
      <ui-asset-search label="Asset" [formControl]="asset" />
      <ui-asset-search label="Missing" [invalid]="true" />
      <p>Chosen: {{ asset.value?.label }}</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetSearchGalleryComponent {
  protected readonly asset = new FormControl<DropdownOption | null>(null);
}
