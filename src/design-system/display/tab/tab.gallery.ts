/*
 * Shows tabs inside their groups. There is one group for each type, and for each of three sizes it
 * holds a selected tab labelled with the type next to an unselected one labelled with the size. A
 * last, vertical group shows the text alignments on tabs with projected text, the first of them
 * selected. Nothing listens to the clicks, so the selection stays as the template sets it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  DsComponentDirection,
  DsComponentSize,
  DsComponentTypes,
  DsHorizontalAlignment,
} from '@design-system/tokens/tokens';
import { DsTabGroupComponent } from './tab-group.component';
import { DsTabComponent } from './tab.component';

/** Tab buttons for the component page of the development build. */
@Component({
  selector: 'app-gallery-tab',
  imports: [DsTabComponent, DsTabGroupComponent],
  template: `
    <div class="flex flex-col items-start gap-4">
      @for (type of types; track type) {
        <ds-tab-group [type]="type">
          @for (size of sizes; track size) {
            <ds-tab [type]="type" [size]="size" [label]="type" [isSelected]="true" />
            <ds-tab [type]="type" [size]="size" [label]="size" />
          }
        </ds-tab-group>
      }
      <ds-tab-group class="w-60" [direction]="Direction.Vertical">
        @for (alignment of alignments; track alignment) {
          <ds-tab [type]="Type.Third" [horizontalAlignment]="alignment" [isSelected]="$first">{{
            alignment
          }}</ds-tab>
        }
      </ds-tab-group>
    </div>
  `,
  host: { class: 'block overflow-x-auto rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabGalleryComponent {
  /**
   * Held as members because the template names single values of both enums.
   */
  protected readonly Type = DsComponentTypes;
  protected readonly Direction = DsComponentDirection;
  protected readonly types = Object.values(DsComponentTypes);
  /**
   * Exactly the sizes for which the tab has classes of its own.
   */
  protected readonly sizes = [DsComponentSize.Small, DsComponentSize.Medium, DsComponentSize.Large];
  protected readonly alignments = Object.values(DsHorizontalAlignment);
}
