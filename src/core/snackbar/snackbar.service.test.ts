import { TestBed } from '@angular/core/testing';
import { PageEndService } from '@core/device/page-end.service';
import { BehaviorSubject } from 'rxjs';
import type { SnackbarConfig, SnackbarItem } from './snackbar';
import { SnackbarService } from './snackbar.service';

describe('SnackbarService', () => {
  let service: SnackbarService;
  let items: readonly SnackbarItem[];
  const isEnding$ = new BehaviorSubject(false);

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [{ provide: PageEndService, useValue: { isEnding$ } }] });
    service = TestBed.inject(SnackbarService);
    service.items$.subscribe(queue => (items = queue));
  });
  afterEach(() => void vi.useRealTimers());

  const add = (content: string, config: Partial<SnackbarConfig> = {}) =>
    service.addSnackbar$.next({ content, context: 'error', hasHideButton: true, ...config });
  const shown = () =>
    items.map(({ config, visible }) => `${config.content as string}${visible ? '' : ' (closing)'}`);

  it('replaces the message of the same id in place and starts its time anew', () => {
    add('first', { id: 'calculation', duration: 1000 });
    add('other');
    add('other');
    vi.advanceTimersByTime(900);
    add('second', { id: 'calculation', duration: 1000 });
    vi.advanceTimersByTime(900);
    expect(shown()).toEqual(['second', 'other', 'other']);
    vi.advanceTimersByTime(100);
    expect(shown()).toEqual(['second (closing)', 'other', 'other']);
    vi.advanceTimersByTime(500);
    expect(shown()).toEqual(['other', 'other']);
    vi.advanceTimersByTime(1_000_000);
    expect(shown()).toEqual(['other', 'other']);
  });

  it('begins the time of a message anew when people see the page again', () => {
    add('failure', { duration: 1000 });
    for (const isUnseen$ of [isEnding$, service.isCovered$]) {
      vi.advanceTimersByTime(900);
      isUnseen$.next(true);
      vi.advanceTimersByTime(60_000);
      isUnseen$.next(false);
    }
    vi.advanceTimersByTime(900);
    expect(shown()).toEqual(['failure']);
    vi.advanceTimersByTime(100);
    expect(shown()).toEqual(['failure (closing)']);
  });

  it('closes by the id of the case or of the one message, and tells the message once', () => {
    const removed: string[] = [];
    ['a', 'b', 'c'].forEach(id => add(id, { id }));
    items.forEach(item => item.removeEvent$.subscribe(() => removed.push(item.config.id!)));
    service.closeSnackbar$.next('a');
    service.closeSnackbar$.next('a');
    service.closeSnackbar$.next(items[1]!.internalId);
    service.closeSnackbar$.next('unknown');
    expect([removed, shown()]).toEqual([
      ['a', 'b'],
      ['a (closing)', 'b (closing)', 'c'],
    ]);
    vi.advanceTimersByTime(500);
    expect(shown()).toEqual(['c']);
  });

  it('shows an error again that returns while its last message is closing', () => {
    add('error', { id: 'error' });
    service.closeSnackbar$.next('error');
    add('error again', { id: 'error' });
    expect(shown()).toEqual(['error (closing)', 'error again']);
    vi.advanceTimersByTime(500);
    expect(shown()).toEqual(['error again']);
  });

  it('drops everything at once', () => {
    add('a', { duration: 100 });
    add('b');
    service.closeAllSnackbars$.next();
    expect(items).toEqual([]);
    vi.advanceTimersByTime(1000);
    expect(items).toEqual([]);
  });
});
