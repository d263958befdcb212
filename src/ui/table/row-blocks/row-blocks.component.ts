import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, contentChild, input } from '@angular/core';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { RowTemplateDirective } from './row-template.directive';

/** A block holds as many rows as a phone shows at once: creating more of them would halt the scrolling. */
const SCREEN_HEIGHT = 800;
const MOST_ROWS = 10;
/** A page of the usual size is created before anybody gets to its end, a row at a time. */
const ROWS_AHEAD = 50;

/**
 * A long list that creates its rows one after the other, and those of a very long one in blocks, shortly before they
 * come into view. Until then a row only takes the room that it will need.
 *
 *     <ui-row-blocks [rows]="holdings()" [rowHeight]="72" [page]="meta().page">
 *       <holding-item *uiRow="let holding; of: holdings()" [holding]="holding" />
 *     </ui-row-blocks>
 */
@Component({
  selector: 'ui-row-blocks',
  imports: [InTurnDirective, NgTemplateOutlet],
  template: `
    <ng-template #content let-rows>
      @for (row of rows; track trackBy()(row)) {
        <ng-container *qyInTurn="place"
          ><ng-container [ngTemplateOutlet]="template()" [ngTemplateOutletContext]="{ $implicit: row }"
        /></ng-container>
      }
    </ng-template>
    <ng-template #place><div [style.height.px]="rowHeight()"></div></ng-template>
    @for (block of blocks(); track block.key) {
      @if (block.isAhead) {
        <ng-container [ngTemplateOutlet]="content" [ngTemplateOutletContext]="{ $implicit: block.rows }" />
      } @else {
        @defer (on viewport({ rootMargin: '400px' })) {
          <ng-container [ngTemplateOutlet]="content" [ngTemplateOutletContext]="{ $implicit: block.rows }" />
        } @placeholder {
          <div [style.height.px]="block.rows.length * rowHeight()"></div>
        }
      }
    }
  `,
  host: {
    // A row that is drawn apart from the others stays drawn when one of them comes or goes. Phones draw and lay out
    // only those in view, which have no `innerText` otherwise.
    class:
      'block [&>*]:[contain:layout_paint] pointer-coarse:[&>*]:[content-visibility:auto] [&>*]:[contain-intrinsic-block-size:auto_var(--row-height)]',
    '[style.--row-height]': `rowHeight() + 'px'`,
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowBlocksComponent<Row> {
  readonly rows = input.required<readonly Row[]>();
  /** Of a closed row, in px. */
  readonly rowHeight = input.required<number>();
  /** Tells rows apart, as in `@for`. */
  readonly trackBy = input<(row: Row) => unknown>(row => row);
  /** Names the page shown: the rows of another one begin anew, those of a reload stay as they are. */
  readonly page = input<unknown>();

  private readonly row = contentChild.required(RowTemplateDirective);
  protected readonly template = computed((): TemplateRef<unknown> => this.row().template);
  protected readonly blocks = computed(() => {
    const rows = this.rows();
    const size = Math.min(Math.ceil(SCREEN_HEIGHT / this.rowHeight()), MOST_ROWS);
    return Array.from({ length: Math.ceil(rows.length / size) }, (_, index) => ({
      key: `${String(this.page())} ${index}`,
      isAhead: index * size < ROWS_AHEAD,
      rows: rows.slice(index * size, (index + 1) * size),
    }));
  });
}
