/*
 * Shows one row of badges per size, first the variants and then the colours, and a last badge
 * inside a sentence. Each badge in the rows passes its size as the font size too, because that
 * input would otherwise stay at Medium in all rows.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { DsBadgeComponent } from './badge.component';

/** Badges for the component page of the development build. */
@Component({
  selector: 'app-gallery-badge',
  imports: [DsBadgeComponent],
  template: `
    @for (size of sizes; track size) {
      <div class="mb-4 flex flex-wrap items-center gap-2">
        @for (type of types; track type) {
          <ds-badge [size]="size" [fontSize]="size" [type]="type">{{ type }}</ds-badge>
        }
        @for (color of colors; track color) {
          <ds-badge [size]="size" [fontSize]="size" [color]="color">{{ color }}</ds-badge>
        }
      </div>
    }
    A badge <ds-badge>in a text</ds-badge> keeps the line.
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BadgeGalleryComponent {
  /**
   * The sizes that have an entry in the badge's tables.
   */
  protected readonly sizes = [DsComponentSize.Small, DsComponentSize.Medium, DsComponentSize.Large];
  /**
   * Listed by hand, since the badge styles only these two; another variant would appear as bare
   * text.
   */
  protected readonly types = [DsComponentTypes.Primary, DsComponentTypes.Secondary];
  /**
   * Red is absent because the badge has no classes for it.
   */
  protected readonly colors = [
    DsComponentColor.Yellow,
    DsComponentColor.Blue,
    DsComponentColor.Purple,
    DsComponentColor.Green,
    DsComponentColor.Grey,
  ];
}
