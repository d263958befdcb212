/*
 * Lays the projected cells out in a row header and renders the details below it while open is set.
 * A click is passed on as rowClick and changes nothing until the owner updates open. The level
 * picks shade and border. The stylesheet is not encapsulated, so its rules reach beyond this
 * component.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  booleanAttribute,
  computed,
  input,
  output,
} from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { RowHeaderComponent } from '../row-header/row-header.component';

/** The deeper a row is nested, the darker it ends. */
const SHADES: Partial<Record<number, string>> = {
  2: 'bg-linear-to-r from-qy-card-background to-qy-app-background/40 to-75%',
  3: 'bg-linear-to-r from-qy-card-background to-qy-app-background to-75%',
};

/** A row of a table, with room for details under it. Its owner opens and closes it. */
@Component({
  selector: 'ui-table-row',
  imports: [RowHeaderComponent],
  template: `
    <ui-row-header
      [attr.id]="id()"
      [class]="rowClasses()"
      [open]="open()"
      [clickable]="clickable()"
      (toggleRow)="rowClick.emit()"
    >
      <ng-content select="[cells]" />
    </ui-row-header>
    @if (open()) {
      <div [class]="detailClasses()"><ng-content select="[detail]" /></div>
    }
  `,
  styleUrl: './table-row.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { '[attr.id]': 'null', '[class]': "'qy-table-row level-' + level()" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableRowComponent {
  readonly open = input(false, { transform: booleanAttribute });
  /** How deep the row is nested: 1, 2 or 3. */
  readonly level = input(1);
  readonly clickable = input(true, { transform: booleanAttribute });
  /**
   * Goes to the inner row header. The host clears its own id attribute, since a static id would
   * otherwise stand in the page twice.
   */
  readonly id = input<string>();

  readonly rowClick = output();

  /**
   * A closed row at level 1 gets the plain border; an open or nested one gets the gradient.
   * Hovering removes the background image first, as the shade would cover the hover colour.
   */
  protected readonly rowClasses = computed(() =>
    joinClasses(
      `level-${this.level()} table-cell-wrapper`,
      'flex! h-14 w-full items-center overflow-hidden border-b border-solid',
      this.level() === 1 && !this.open() ? 'border-qy-border-outer' : 'border-gradient',
      SHADES[this.level()],
      this.clickable() && 'desktopMd:hover:bg-none desktopMd:hover:bg-qy-app-background',
    ),
  );
  /**
   * Rendered while the row is open, so the level alone picks the border.
   */
  protected readonly detailClasses = computed(() =>
    joinClasses(
      `level-${this.level()} table-row-detail border-b border-solid`,
      this.level() === 1 ? 'border-qy-border-outer' : 'border-gradient',
    ),
  );
}
