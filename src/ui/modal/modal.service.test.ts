import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SessionEndService } from '@core/session/session-end.service';
import type { SnackbarItem } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalBaseComponent } from './modal-base.component';
import { ModalEventAction } from './modal-event';
import type { ModalOverlayRef } from './modal-overlay-ref';
import { ModalService } from './modal.service';

let panel: Panel;

@Component({ selector: 'app-panel', template: '' })
class Panel extends ModalBaseComponent<string, number> {
  constructor() {
    super();
    // eslint-disable-next-line @typescript-eslint/no-this-alias -- the test plays the user of the panel
    panel = this;
  }
}

@Component({ selector: 'app-broken-panel', template: '' })
class BrokenPanel extends ModalBaseComponent {
  constructor() {
    super();
    throw new Error('broken');
  }
}

@Component({
  imports: [DsOverlayComponent, OverlayTriggerForDirective],
  template: `
    <button id="trigger" [overlayTriggerFor]="menu">Menu</button>
    <ds-overlay #menu><button id="entry" (click)="open()">Rename</button></ds-overlay>
  `,
})
class MenuPage {
  readonly open = () => TestBed.inject(ModalService).open(Panel, 'data');
}

describe('ModalService', () => {
  let service: ModalService;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: ErrorHandler, useValue: { handleError: vi.fn() } }],
    });
    service = TestBed.inject(ModalService);
  });
  afterEach(() => {
    TestBed.inject(SessionEndService).sessionEnd$.next();
    vi.useRealTimers();
  });

  /** What an opener hears that listens from now on. */
  function listen(ref: ModalOverlayRef<string, number>): string[] {
    const heard: string[] = [];
    ref.fromModal$.subscribe({
      next: ({ action, data }) => heard.push(data === undefined ? action : `${action} ${data}`),
      complete: () => heard.push('end'),
    });
    return heard;
  }
  const panes = () => document.querySelectorAll('.cdk-overlay-pane').length;
  const clickBackdrop = () => document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
  const pressEscape = () =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));

  it.each<[string, (ref: ModalOverlayRef<string, number>) => void, string[]]>([
    ['by itself', () => panel.close(), ['close', 'end']],
    ['by itself, cancelling', () => panel.cancel(), ['cancel', 'end']],
    ['by its opener', ref => ref.toModal$.next({ action: ModalEventAction.CLOSE }), ['close', 'end']],
    ['by Escape', pressEscape, ['cancel', 'end']],
    [
      'with the last of two actions',
      () => {
        panel.close();
        vi.advanceTimersByTime(50);
        panel.cancel();
      },
      ['cancel', 'end'],
    ],
    [
      'without a result that comes too late',
      () => {
        panel.submit(1);
        panel.close();
        panel.submit(2);
      },
      ['submit 1', 'close', 'end'],
    ],
  ])('ends a dialog %s, once its frame is out', (_way, end, expected) => {
    const ref = service.open(Panel, 'data');
    const heard = listen(ref);
    end(ref);
    expect(panes()).toBe(1);
    vi.advanceTimersByTime(100);
    expect([heard, panes()]).toEqual([expected, 0]);
  });

  it('takes the second click of a double click for no dismissal', () => {
    const heard = listen(service.open(Panel, 'data'));
    vi.advanceTimersByTime(50);
    clickBackdrop();
    vi.advanceTimersByTime(100);
    expect(heard).toEqual([]);
    clickBackdrop();
    vi.advanceTimersByTime(100);
    expect(heard).toEqual(['cancel', 'end']);
  });

  it('ends a dialog at once when its handle is closed, even by somebody who hears of the end', () => {
    const ref = service.open(Panel, 'data');
    ref.fromModal$.subscribe(() => ref.close());
    ref.close(7, ModalEventAction.CANCEL);
    expect([listen(ref), panes()]).toEqual([['cancel 7', 'end'], 0]);
  });

  it('ends all dialogs without an outcome at the end of a session', () => {
    const heard = [service.open(Panel, 'a'), service.open(Panel, 'b')].map(listen);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect([heard, panes()]).toEqual([[['end'], ['end']], 0]);
  });

  it('dismisses one dialog at a time by Escape and gives the focus back, past a dialog that is gone', () => {
    const button = document.body.appendChild(document.createElement('button'));
    button.focus();
    const first = service.open(Panel, 'a');
    // The next step of a flow opens when the one before reports its end.
    first.fromModal$.subscribe(() => service.open(Panel, 'b'));
    first.close();
    service.open(Panel, 'c');
    const inSecond = document.activeElement;
    for (const left of [1, 0]) {
      pressEscape();
      vi.advanceTimersByTime(100);
      expect(panes()).toBe(left);
    }
    expect(inSecond).not.toBe(button);
    expect(document.activeElement).toBe(button);
    button.remove();
  });

  it('lets a page that has opened beneath begin at its top', () => {
    const scrollTo = vi.spyOn(window, 'scrollTo').mockReturnValue();
    for (const [url, calls] of [
      ['/transactions?label=a', 0],
      ['/reports', 1],
    ] as const) {
      window.history.replaceState(null, '', '/transactions');
      const ref = service.open(Panel, 'a');
      window.history.replaceState(null, '', url);
      ref.close();
      expect(scrollTo).toHaveBeenCalledTimes(calls);
    }
  });

  it('gives the focus back to the menu that it was opened from, which is closed by then', () => {
    const fixture = TestBed.createComponent(MenuPage);
    document.body.append(fixture.nativeElement as HTMLElement);
    fixture.detectChanges();
    for (const id of ['trigger', 'entry']) {
      const button = document.getElementById(id)!;
      button.focus();
      button.click();
    }
    expect(document.getElementById('entry')).toBeNull();
    panel.ref.close();
    expect(document.activeElement?.id).toBe('trigger');
  });

  it('keeps the focus in the dialog beneath, even if the button there is gone', () => {
    const [opener, next] = [1, 2].map(() => document.body.appendChild(document.createElement('button')));
    opener!.focus();
    const below = service.open(Panel, 'a').overlay.overlayElement;
    below.append(next!);
    next!.focus();
    const above = service.open(Panel, 'b');
    next!.remove();
    above.close();
    expect(document.activeElement).toBe(below);
    opener!.remove();
  });

  it('leaves nothing behind when a dialog can not be created', () => {
    expect(() => service.open(BrokenPanel)).toThrow('broken');
    expect(panes()).toBe(0);
  });

  describe('with code that loads at the first use', () => {
    it('shows the dialog when its code is there', async () => {
      const ref = service.openLazy(() => Promise.resolve(Panel), 'data');
      await vi.advanceTimersByTimeAsync(0);
      panel.submit(panel.ref.data.length);
      panel.close();
      vi.advanceTimersByTime(100);
      expect(listen(ref)).toEqual(['submit 4', 'close', 'end']);
    });

    it('can be dismissed before', async () => {
      const load = vi.fn(() => Promise.resolve(Panel));
      const heard = listen(service.openLazy(load, 'data'));
      pressEscape();
      expect([heard, panes()]).toEqual([['cancel', 'end'], 0]);
      await vi.advanceTimersByTimeAsync(0);
      expect(panes()).toBe(0);
    });

    it.each([
      ['offline', ['error.somethingWentWrong']],
      // The app tells of code that is missing.
      ['Failed to fetch dynamically imported module: …', []],
    ])('ends when its load failed: %s', async (message, messages) => {
      let snackbars: readonly SnackbarItem[] = [];
      TestBed.inject(SnackbarService).items$.subscribe(items => (snackbars = items));
      const ref = service.openLazy<string, number>(() => Promise.reject(new Error(message)), 'data');
      await vi.advanceTimersByTimeAsync(0);
      expect([listen(ref), panes()]).toEqual([['cancel', 'end'], 0]);
      expect(snackbars.map(({ config }) => config.content)).toEqual(messages);
    });
  });
});
