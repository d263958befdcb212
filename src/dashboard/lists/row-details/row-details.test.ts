import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import type { PageMeta } from '@core/paging/page-meta';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { detailOf } from '../../holdings/holdings.fixture';
import { BreakdownPageSizes } from './page-sizes';
import { RowDetailsComponent } from './row-details.component';

@Component({
  imports: [RowDetailsComponent],
  template: `
    <dashboard-row-details
      view="breakdown"
      storedSection="holdingBreakdown"
      [detail]="detail()"
      [pageSizes]="sizes"
      (changePagination)="asked.push($event)"
    >
      <p>The view</p>
    </dashboard-row-details>
  `,
})
class Page {
  readonly detail = signal<BalanceDetail | undefined>(undefined);
  readonly sizes = BreakdownPageSizes;
  readonly asked: PageMeta[] = [];
}

describe('dashboard-row-details', () => {
  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(240);
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(1280) } },
      ],
    });
  });
  afterEach(() => void vi.restoreAllMocks());

  function render() {
    const fixture = TestBed.createComponent(Page);
    const root = fixture.nativeElement as HTMLElement;
    const page = fixture.componentInstance;
    const buttons = () => [...root.querySelectorAll<HTMLButtonElement>('ui-page-buttons button')];
    return {
      root,
      page,
      buttons,
      show: (detail: BalanceDetail) => {
        page.detail.set(detail);
        fixture.detectChanges();
      },
      height: () => root.querySelector<HTMLElement>('[style*="min-height"]')?.style.minHeight ?? null,
    };
  }
  const meta = { page: 1, pageSize: 6, total: 14 };
  const first = detailOf([], { meta });

  it('keeps bar and height while pages are turned, and stores only a size that was picked', () => {
    const { root, page, buttons, show, height } = render();
    show({ ...first, loading: true, isLoaded: false });
    expect(buttons()).toEqual([]);
    show(first);
    buttons()[2]!.click();
    expect(page.asked).toEqual([{ ...meta, page: 2 }]);
    show({ ...first, loading: true });
    expect([height(), buttons().every(button => button.disabled || button.ariaDisabled)]).toEqual([
      '240px',
      true,
    ]);
    const scrollBy = vi.spyOn(window, 'scrollBy').mockImplementation(() => undefined);
    vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 32));
    show(detailOf([], { meta: { ...meta, page: 2 } }));
    expect(height()).toBe('240px');
    expect(scrollBy).toHaveBeenCalledExactlyOnceWith(0, 32);
    const storage = TestBed.inject(LocalStorageService);
    expect(storage.getHoldingBreakdownStorage()).toEqual({});

    root.querySelector<HTMLElement>('ui-page-size-button button')!.click();
    TestBed.tick();
    document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')[1]!.click();
    expect(page.asked[1]).toEqual({ ...meta, pageSize: 20 });
    expect(storage.getHoldingBreakdownStorage()).toEqual({ tablePageSize: 20 });
    show(detailOf([], { meta: { ...meta, pageSize: 20 } }));
    expect(height()).toBeNull();
  });

  it('says that a load has failed, and asks for the same page again', () => {
    const { root, page, show } = render();
    const query = { pagination: { page: 2, size: 6, items: 0 } };
    show(detailOf([], { isLoaded: false, error: 'down', query }));
    expect(root.textContent).not.toContain('The view');
    root.querySelector<HTMLElement>('ui-load-error button')!.click();
    expect(page.asked).toMatchObject([{ page: 2, pageSize: 6 }]);
    show(first);
    expect(root.textContent).toContain('The view');
  });
});
