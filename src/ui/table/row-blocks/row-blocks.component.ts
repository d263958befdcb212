import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { AnewDirective } from '@core/turns/anew.directive';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { Turns } from '@core/turns/turns';
import { keepFocus } from './keep-focus';
import { NearViewDirective } from './near-view.directive';
import { RowTemplateDirective } from './row-template.directive';

/** A page of the usual size is created before anybody gets to its end, a row at a time. */
const ROWS_AHEAD = 50;
/** As many as a phone shows at once: creating more rows would halt the scrolling. */
const SCREEN_HEIGHT = 800;
const MOST_ROWS = 10;

/** A row, or the place of rows that nobody has scrolled to yet. */
interface Item<Row> {
  key: unknown;
  row?: Row;
  place?: unknown[];
}

/**
 * A long list that creates its rows one after the other, and those of a very long one shortly before they come into
 * view. Until then a row only takes the room that it will need. Once created it stays the same, wherever it moves.
 *
 *     <ui-row-blocks [rows]="holdings()" [rowHeight]="72" [page]="meta().page">
 *       <holding-item *uiRow="let holding; of: holdings()" [holding]="holding" />
 *     </ui-row-blocks>
 */
@Component({
  selector: 'ui-row-blocks',
  imports: [AnewDirective, InTurnDirective, NearViewDirective, NgTemplateOutlet],
  template: `
    <ng-template #place><div [style.height.px]="rowHeight()"></div></ng-template>
    <ng-container *qyAnew="page()">
      @for (item of items(); track item.key) {
        @if (item.place; as keys) {
          <div
            [style.height.px]="keys.length * rowHeight()"
            [attr.data-rows]="keys.length"
            (nearView)="create(keys)"
          ></div>
        } @else {
          <ng-container *qyInTurn="place"
            ><ng-container
              [ngTemplateOutlet]="template()"
              [ngTemplateOutletContext]="{ $implicit: item.row }"
          /></ng-container>
        }
      }
    </ng-container>
  `,
  host: {
    // A row that is drawn apart from the others stays drawn when one of them comes or goes. Phones draw and lay out
    // only those in view, which have no `innerText` otherwise.
    class:
      'block [&>*]:[contain:layout_paint] pointer-coarse:[&>*]:[content-visibility:auto] [&>*]:[contain-intrinsic-block-size:auto_var(--row-height)]',
    '[style.--row-height]': `rowHeight() - gap() + 'px'`,
    '(window:beforeprint)': 'createAll()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowBlocksComponent<Row> {
  private readonly app = inject(ApplicationRef);
  private readonly turns = inject(Turns, { optional: true });

  readonly rows = input.required<readonly Row[]>();
  /** Of a closed row, with the gap to the next one, in px. */
  readonly rowHeight = input.required<number>();
  /** How much of it the margin of a row takes: a row that isn't drawn yet has it as well. */
  readonly gap = input(0);
  /** Tells rows apart, as in `@for`. */
  readonly trackBy = input<(row: Row) => unknown>(row => row);
  /** Names the page shown: the rows of another one begin anew, those of a reload stay as they are. */
  readonly page = input<unknown>();

  private readonly row = contentChild.required(RowTemplateDirective);
  protected readonly template = computed((): TemplateRef<unknown> => this.row().template);
  /** The keys of the rows that exist or wait for their turn. */
  private readonly created = linkedSignal<{ keys: unknown[]; page: unknown }, ReadonlySet<unknown>>({
    source: () => ({ keys: this.rows().map(this.trackBy()), page: this.page() }),
    computation: ({ keys, page }, previous) => {
      const isNewPage = previous?.source.page !== page;
      return new Set(
        keys.filter((key, index) => index < ROWS_AHEAD || (!isNewPage && previous?.value.has(key))),
      );
    },
  });
  protected readonly items = computed(() => {
    const created = this.created();
    const mostRows = Math.min(Math.ceil(SCREEN_HEIGHT / this.rowHeight()), MOST_ROWS);
    const items: Item<Row>[] = [];
    for (const row of this.rows()) {
      const key = this.trackBy()(row);
      const place = items.at(-1)?.place;
      if (created.has(key)) items.push({ key, row });
      else if (place && place.length < mostRows) place.push(key);
      else items.push({ key, place: [key] });
    }
    return items;
  });

  constructor() {
    keepFocus(this.rows);
  }

  /** Nobody scrolls on paper. */
  protected createAll(): void {
    this.create(this.rows().map(this.trackBy()));
    this.app.tick();
    this.turns?.finish();
  }

  protected create(keys: unknown[]): void {
    this.created.update(created => new Set([...created, ...keys]));
  }
}
