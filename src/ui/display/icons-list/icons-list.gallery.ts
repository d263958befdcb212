import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { IconsListComponent } from './icons-list.component';

const picture = (color: string) =>
  `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><rect width="1" height="1" fill="${color}"/></svg>`;

/** Overlapping pictures for the component page of the development build. */
@Component({
  selector: 'app-gallery-icons-list',
  imports: [IconsListComponent],
  template: `
    <div class="bg-qy-card-background flex flex-col gap-3 rounded-xl p-4">
      @for (size of sizes; track size) {
        <ui-icons-list [icons]="icons" [maxShownIconsCount]="3" [iconsSize]="size" />
      }
      <ui-icons-list [icons]="icons" [maxShownIconsCount]="5" [customOffset]="10" />
      <ui-icons-list [icons]="icons" [maxShownIconsCount]="0" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconsListGalleryComponent {
  protected readonly sizes = [
    DsComponentSize.Large,
    DsComponentSize.Medium,
    DsComponentSize.SmallMedium,
    DsComponentSize.Small,
  ];
  protected readonly icons: AssetAvatar[] = ['orange', '', 'royalblue', 'teal', 'crimson'].map(
    (color, id) => ({
      id,
      alt: color,
      imageUrl: color && picture(color),
    }),
  );
}
