import { TestBed } from '@angular/core/testing';
import { LinkOpener } from '@core/device/link-opener';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { SnackbarComponent } from './snackbar.component';

describe('SnackbarComponent', () => {
  const open = vi.fn();

  function render() {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: LinkOpener, useValue: { open } }],
    });
    const service = TestBed.inject(SnackbarService);
    const fixture = TestBed.createComponent(SnackbarComponent);
    const view = fixture.nativeElement as HTMLElement;
    const cards = () => {
      fixture.detectChanges();
      return [...view.querySelectorAll<HTMLElement>('.snackbar')];
    };
    const add = (content: string, config: Partial<SnackbarConfig> = {}) =>
      service.addSnackbar$.next({ content, hasHideButton: false, ...config });
    const texts = () => cards().map(card => card.querySelector('.snackbar-text')!.textContent.trim());
    const room = () => {
      TestBed.tick();
      return parseFloat(view.style.height);
    };
    return { service, add, cards, texts, room };
  }

  beforeEach(() => void vi.stubGlobal('innerHeight', 1200));
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('shows ten messages and the next one once there is room', () => {
    const { service, add, texts } = render();
    for (let number = 1; number <= 12; number++) add(`${number}`, { id: `${number}` });
    expect(texts()).toEqual(['1', '2', '3', '4', '5', '6', '7', '8', '9', '10']);
    service.closeSnackbar$.next('3');
    vi.advanceTimersByTime(500);
    expect(texts()).toEqual(['1', '2', '4', '5', '6', '7', '8', '9', '10', '11']);
  });

  it('leaves room for a button in a low window, also at the end of the page, and hides no brief message', () => {
    vi.stubGlobal('innerHeight', 640);
    const { add, texts, room } = render();
    for (let row = 1; row <= 6; row++) add(`${row}`, { context: 'error', duration: 3_600_000 });
    expect(texts()).toEqual(['1', '2', '3', '4']);
    expect(room()).toBeGreaterThan(4 * 80);
    add('Saved', { duration: 5000 });
    expect(texts()).toEqual(['1', '2', '3', 'Saved']);
  });

  it('rebuilds a replaced message in its place and leaves the others alone', () => {
    const { add, cards, texts } = render();
    ['a', 'b', 'c'].forEach(id => add(id, { id }));
    const before = cards();
    add('new', { id: 'b' });
    const after = cards();
    expect(texts()).toEqual(['a', 'new', 'c']);
    expect(after.map((card, index) => card === before[index])).toEqual([true, false, true]);
  });

  it('raises a card above a tall one beneath it', () => {
    const { add, cards } = render();
    ['a', 'b', 'c'].forEach(id => add(id));
    vi.spyOn(cards()[1]!, 'offsetHeight', 'get').mockReturnValue(120);
    add('d');
    TestBed.tick();
    expect(cards().map(card => Math.round(parseFloat(card.style.translate.split(' ')[1]!)))).toEqual([
      0, -86, -216, -303,
    ]);
  });

  it('hides the one card whose button was pressed', () => {
    const { add, cards, texts } = render();
    add('same', { hasHideButton: true });
    add('same', { hasHideButton: true });
    const [first] = cards();
    cards()[1]!.querySelector('button')!.click();
    vi.advanceTimersByTime(500);
    expect(texts()).toEqual(['same']);
    expect(cards()).toEqual([first]);
  });

  it('runs an action, but opens the link of one that has a link', () => {
    const { add, cards } = render();
    const handleClick = vi.fn();
    add('report', {
      actions: [
        { label: 'Open', link: 'https://a.example', handleClick },
        { label: 'Retry', handleClick },
        { label: '', handleClick },
      ],
    });
    const buttons = [...cards()[0]!.querySelectorAll('button')];
    expect(buttons.map(button => button.textContent.trim())).toEqual(['Open', 'Retry']);
    buttons[0]!.click();
    expect(open).toHaveBeenCalledExactlyOnceWith('https://a.example');
    expect(handleClick).not.toHaveBeenCalled();
    buttons[1]!.click();
    expect(handleClick).toHaveBeenCalledOnce();
  });
});
