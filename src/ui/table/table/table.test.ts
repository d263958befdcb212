/*
 * Checks the two interactive parts of a table in a rendered DOM. The header cases compare the icon
 * before a click with the request after it. The row case uses a small host page whose log records
 * which outputs fire and in what order.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SortingDirection } from '@core/vocabulary/sorting';
import { DsIconSortAscendingComponent } from '@design-system/icons/family/ds-icon-sort-ascending.component';
import { By } from '@angular/platform-browser';
import type { TableColumnHeader, TableSorting } from './table-column-header';
import { TableCustomCellComponent } from './table-custom-cell.component';
import { TableHeaderComponent } from './table-header.component';
import { TableRowComponent } from './table-row.component';

const { ASCENDING, DESCENDING } = SortingDirection;

describe('ui-table-header', () => {
  // The two columns differ in their natural direction: name starts ascending, value descending.
  // That is why the same direction gives them opposite icons.
  const name: TableColumnHeader = { displayName: 'Name', sortKey: 'name' };
  const value: TableColumnHeader = { displayName: 'Value', sortKey: 'value', inverseSort: true };

  /** The request after a click, and the icon before it: up, down or none. */
  it.each<[TableColumnHeader, TableSorting | null, TableSorting | null, string]>([
    [name, null, { sortBy: 'name', direction: ASCENDING }, ''],
    [value, null, { sortBy: 'value', direction: DESCENDING }, ''],
    [name, { sortBy: 'name', direction: ASCENDING }, { sortBy: 'name', direction: DESCENDING }, 'up'],
    [name, { sortBy: 'name', direction: DESCENDING }, { sortBy: 'name', direction: ASCENDING }, 'down'],
    [value, { sortBy: 'value', direction: DESCENDING }, { sortBy: 'value', direction: ASCENDING }, 'up'],
    [value, { sortBy: 'value', direction: ASCENDING }, { sortBy: 'value', direction: DESCENDING }, 'down'],
    [{ displayName: '#' }, { sortBy: 'name', direction: ASCENDING }, null, ''],
  ])('%o under %o asks for %o and shows the icon "%s"', (header, sorting, expected, icon) => {
    const fixture = TestBed.createComponent(TableHeaderComponent);
    fixture.componentRef.setInput('headers', [header]);
    fixture.componentRef.setInput('sorting', sorting);
    fixture.detectChanges();
    // Looks for the component of the ascending icon. Its absence alone proves little, so the next
    // check first asks whether there is a ds-icon at all; one that is not ascending counts as
    // down.
    const isUp = !!fixture.debugElement.query(By.directive(DsIconSortAscendingComponent));
    const host = fixture.nativeElement as HTMLElement;
    expect(host.querySelector('ds-icon') ? (isUp ? 'up' : 'down') : '').toBe(icon);

    // Stays null when nothing is emitted, which is what the column without a sort key expects. An
    // output calls its subscribers synchronously, so the value is there right after the click.
    let request: TableSorting | null = null;
    fixture.componentInstance.changeSort.subscribe(sort => (request = sort));
    // Clicks the cell, not the button: the listener is on the cell, and a column without a sort
    // key has no button.
    host.querySelector<HTMLElement>('ui-table-header-cell')!.click();
    expect(request).toEqual(expected);
  });
});

describe('ui-table-row', () => {
  it('opens by a click anywhere but on its own controls, and by its button', () => {
    @Component({
      imports: [TableRowComponent, TableCustomCellComponent],
      template: `
        @for (clickable of [true, false]; track clickable) {
          <ui-table-row [clickable]="clickable" (rowClick)="log.push('row ' + clickable)">
            <ui-table-custom-cell cells (cellClick)="log.push('cell')"><input /></ui-table-custom-cell>
          </ui-table-row>
        }
      `,
    })
    class Page {
      readonly log: string[] = [];
    }
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    // Clicks every match, so each selector is tried on the clickable row and on the other one.
    const click = (selector: string) => page.querySelectorAll<HTMLElement>(selector).forEach(e => e.click());
    // This is the array that the page pushes to. splice(0) returns its entries and empties it, so
    // each step starts from a clean log.
    const { log } = fixture.componentInstance;
    click('input');
    // The click bubbles from the input to both cells, but neither row may answer it.
    expect(log.splice(0)).toEqual(['cell', 'cell']);
    click('ui-table-custom-cell');
    // The cell comes before its row because the event bubbles outwards. The second row is not
    // clickable and adds nothing.
    expect(log.splice(0)).toEqual(['cell', 'row true', 'cell']);
    click('button');
    // The button lies outside the cells, so no cell is logged.
    expect(log).toEqual(['row true']);
  });
});
