import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RowBlocksComponent } from './row-blocks.component';
import { RowTemplateDirective } from './row-template.directive';

/** A long list in a box of its own, for the component page of the development build. */
@Component({
  selector: 'app-gallery-row-blocks',
  imports: [RowBlocksComponent, RowTemplateDirective],
  template: `
    <div class="h-40 overflow-y-auto">
      <ui-row-blocks [rows]="rows" [rowHeight]="40">
        <div *uiRow="let row of rows" class="flex h-10 items-center">Row {{ row }}</div>
      </ui-row-blocks>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowBlocksGalleryComponent {
  protected readonly rows = Array.from({ length: 200 }, (_, index) => index + 1);
}
