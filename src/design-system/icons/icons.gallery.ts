import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { DsIconType } from './ds-icon-type';
import { DsIconComponent } from './ds-icon.component';

/** All icons for the component page of the development build. */
@Component({
  selector: 'app-gallery-icons',
  imports: [DsIconComponent],
  template: `
    <div class="grid grid-cols-3 gap-4 sm:grid-cols-6 xl:grid-cols-10">
      @for (icon of icons; track icon) {
        <div class="min-w-0 text-center">
          <ds-icon [iconType]="icon" [size]="Size.Large" />
          <div class="truncate text-xs text-qy-theme-fg-gray-dark" [title]="icon">{{ icon }}</div>
        </div>
      }
    </div>
    <div class="mt-4 flex flex-wrap items-center gap-2">
      @for (size of sizes; track size) {
        <ds-icon [iconType]="Icon.BELL" [size]="size" />
      }
      @for (color of colors; track color) {
        <ds-icon [iconType]="Icon.BELL" [type]="color" />
      }
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconsGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly icons = Object.values(DsIconType);
  protected readonly sizes = Object.values(DsComponentSize).filter(
    size => size !== DsComponentSize.Zero && size !== DsComponentSize.XXXSmall,
  );
  protected readonly colors = Object.values(DsComponentColor);
}
