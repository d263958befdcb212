import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { Subject } from 'rxjs';
import { FilterSearchComponent } from './filter-search.component';

@Component({
  imports: [FilterSearchComponent],
  template: `
    <ui-filter-search
      #field
      [clearFilterText]="reset$"
      [prefilledText]="prefilled()"
      (search)="log.push($event)"
      (handleEmptyClearAction)="log.push('ended')"
    />
    <button (click)="field.clear($event)">Clear</button>
  `,
})
class Page {
  readonly reset$ = new Subject<void>();
  readonly prefilled = signal<string | null>(null);
  readonly log: string[] = [];
}

function render(platform: 'web' | 'mobile' = 'web') {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [{ provide: environment, useValue: { ...environmentRecord, platform } }],
  });
  const fixture = TestBed.createComponent(Page);
  document.body.append(fixture.nativeElement as HTMLElement);
  fixture.detectChanges();
  const page = fixture.componentInstance;
  const root = fixture.nativeElement as HTMLElement;
  const field = root.querySelector('input')!;
  return {
    page,
    root,
    field,
    update: () => fixture.detectChanges(),
    prefill: (text: string) => {
      page.prefilled.set(text);
      fixture.detectChanges();
    },
    type: (text: string, wait = 500) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(wait);
    },
  };
}

describe('ui-filter-search', () => {
  afterEach(() => vi.useRealTimers());

  it('reports once the typing stops, and no text twice in a row', () => {
    const { page, type } = render();
    type('b', 499);
    type('bt', 499);
    type('btc', 499);
    expect(page.log).toEqual([]);
    vi.advanceTimersByTime(1);
    type('btcx', 100);
    type('btc');
    type('');
    expect(page.log).toEqual(['btc', '']);
  });

  it('reports at once what a key is to find in the list, but not when Shift and Tab lead away from it', () => {
    const { page, field, type } = render();
    const press = (shiftKey: boolean) =>
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', shiftKey, bubbles: true }));
    type('btc', 0);
    press(true);
    expect(page.log).toEqual([]);
    press(false);
    expect(page.log).toEqual(['btc']);
  });

  it('empties itself without a report, and takes the same text for a new one afterwards', () => {
    const { page, field, type, update } = render();
    type('btc');
    page.reset$.next();
    update();
    vi.advanceTimersByTime(500);
    expect([field.value, page.log]).toEqual(['', ['btc']]);
    type('btc');
    expect(page.log).toEqual(['btc', 'btc']);
  });

  it('shows a prefilled text without a report, and searches for the text before it again', () => {
    const { page, field, type, prefill } = render();
    type('btc');
    prefill('eth');
    prefill('');
    vi.advanceTimersByTime(500);
    expect([field.value, page.log]).toEqual(['eth', ['btc']]);
    type('btc');
    expect(page.log).toEqual(['btc', 'btc']);
  });

  it('clears a text first, then ends the search', () => {
    const { page, root, field, type, update } = render();
    const clear = () => {
      root.querySelector('button')!.click();
      update();
      vi.advanceTimersByTime(500);
    };
    type('btc');
    clear();
    expect([field.value, page.log, document.activeElement]).toEqual(['', ['btc', ''], field]);
    clear();
    expect([page.log, document.activeElement]).toEqual([['btc', '', 'ended'], document.body]);
  });

  it('takes the focus in browsers only, and offers to clear while it has it', () => {
    const { field, type, update, root } = render();
    expect(document.activeElement).toBe(field);
    type('btc');
    update();
    expect(root.querySelectorAll('ds-icon')).toHaveLength(2);
    field.blur();
    update();
    expect(root.querySelectorAll('ds-icon')).toHaveLength(1);
  });

  it('leaves the focus where it is on a phone', () => {
    expect(document.activeElement).not.toBe(render('mobile').field);
  });
});
