import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Turns } from '@core/turns/turns';
import { RowBlocksComponent } from './row-blocks.component';
import { RowTemplateDirective } from './row-template.directive';

@Component({
  imports: [RowBlocksComponent, RowTemplateDirective],
  template: `
    <ui-row-blocks [rows]="rows()" [rowHeight]="100" [trackBy]="getId">
      <input *uiRow="let row of rows()" [id]="'row-' + row.id" />
    </ui-row-blocks>
  `,
})
class Page {
  readonly rows = signal(count(1, 100));
  protected readonly getId = ({ id }: { id: number }) => id;
}

const count = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ id: first + index }));

describe('ui-row-blocks', () => {
  const near = new Map<Element, () => void>();
  class ViewObserver {
    constructor(private readonly report: (entries: Partial<IntersectionObserverEntry>[]) => void) {}
    observe = (element: Element) => near.set(element, () => this.report([{ isIntersecting: true }]));
    disconnect = () => undefined;
  }

  function render() {
    vi.stubGlobal('IntersectionObserver', ViewObserver);
    const fixture = TestBed.createComponent(Page);
    const root = fixture.nativeElement as HTMLElement;
    document.body.append(root);
    fixture.detectChanges();
    return {
      find: (id: number) => root.querySelector<HTMLElement>(`#row-${id}`),
      ids: () => [...root.querySelectorAll('input')].map(({ id }) => Number(id.slice(4))),
      height: () =>
        [...root.querySelectorAll<HTMLElement>('ui-row-blocks > div')].reduce(
          (sum, place) => sum + parseInt(place.style.height),
          0,
        ),
      show: (rows: { id: number }[]) => {
        fixture.componentInstance.rows.set(rows);
        fixture.detectChanges();
      },
      scrollTo: (place: number) => {
        near.get(root.querySelectorAll('ui-row-blocks > div')[place]!)!();
        fixture.detectChanges();
      },
    };
  }

  it('creates far rows when they come near the view', () => {
    const { ids, height, scrollTo } = render();
    expect([ids(), height()]).toEqual([count(1, 50).map(({ id }) => id), 5000]);
    scrollTo(1);
    expect([ids().slice(50), height()]).toEqual([count(59, 66).map(({ id }) => id), 4200]);
  });

  it('has all rows in time for a printed page', () => {
    TestBed.configureTestingModule({ providers: [Turns] });
    const { ids } = render();
    window.dispatchEvent(new Event('beforeprint'));
    expect(ids()).toEqual(count(1, 100).map(({ id }) => id));
  });

  it.each([
    ['up, as rows above it go', 9, count(3, 100)],
    ['down, as rows come above it', 50, count(-9, 100)],
    ['to the top', 9, [{ id: 9 }, ...count(1, 8), ...count(10, 100)]],
    ['far down', 9, [...count(1, 8), ...count(10, 90), { id: 9 }, ...count(91, 100)]],
  ])('keeps a row and its focus when it moves %s', (_, id, rows) => {
    const { find, show } = render();
    const row = find(id)!;
    row.focus();
    show(rows);
    expect([find(id), document.activeElement]).toEqual([row, row]);
  });
});
