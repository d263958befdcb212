import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FilterSearchComponent } from './filter-search.component';

/** Search fields for the component page of the development build. */
@Component({
  selector: 'app-gallery-filter-search',
  imports: [FilterSearchComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer grid gap-4 rounded-lg border p-4 sm:grid-cols-2">
      <ui-filter-search placeholder="Search" [hasInitialFocus]="false" (search)="text.set($event)" />
      <ui-filter-search placeholder="Search" prefilledText="Bitcoin" [hasInitialFocus]="false" />
      <ui-filter-search label="Find an exchange" [hasInitialFocus]="false" />
      <p>Reported: "{{ text() }}"</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterSearchGalleryComponent {
  protected readonly text = signal('');
}
