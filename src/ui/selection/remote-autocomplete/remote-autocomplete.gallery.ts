import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { RemoteAutoCompleteComponent } from './remote-autocomplete.component';

/** Remote autocompletes for the component page of the development build. */
@Component({
  selector: 'app-gallery-remote-autocomplete',
  imports: [RemoteAutoCompleteComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer grid gap-x-4 gap-y-2 rounded-lg border p-4 sm:grid-cols-2"
    >
      <ui-remote-autocomplete label="Asset" [items]="found()" (filterChange)="text.set($event)" />
      <ui-remote-autocomplete label="Loading" [loading]="true" />
      <ui-remote-autocomplete label="With line" [items]="found()" [hasBottomLine]="true" />
      <ui-remote-autocomplete
        label="Required"
        error="Choose an asset"
        [invalid]="true"
        [touched]="true"
        [hasBottomLine]="true"
      />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RemoteAutocompleteGalleryComponent {
  protected readonly text = signal('');
  protected readonly found = computed(() => this.items.filter(({ label }) => label.includes(this.text())));

  private readonly items = [
    { value: 1, label: 'Bitcoin (BTC)' },
    { value: 2, label: 'Ethereum (ETH)' },
    { value: 3, label: 'Claim your reward at a long address (CLAIM)', labelPostfixBadge: 'SPAM' },
  ];
}
