import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where no NFTs were found. */
@Component({
  selector: 'dashboard-no-nfts',
  imports: [TranslatePipe],
  template: `
    <h2 class="text-base font-semibold">{{ 'nfts.list.empty.heading' | translate }}</h2>
    <p class="text-qy-theme-fg-gray-dark text-sm">{{ 'nfts.list.empty.text' | translate }}</p>
  `,
  host: { class: 'flex flex-col items-center gap-2 px-4 py-16 text-center' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoNftsComponent {}
