/*
 * Drives the component inside a small page, with synthetic touch events on real DOM elements.
 * `render` builds the page for a platform, waits until the deferred part is there and returns
 * helpers that send touches and read the loader. The page and the part inside it write to one
 * shared log, which shows both whether a refresh happened and who heard of it first.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { Turns } from '@core/turns/turns';
import { PullToRefreshComponent } from './pull-to-refresh.component';
import { REFRESHABLE } from './refreshable';

/**
 * Gets the surrounding component through the token alone, as content deep inside a page would.
 */
@Component({ selector: 'app-inner', template: '' })
class Inner implements OnInit {
  readonly refreshable = inject(REFRESHABLE);

  /** As slow as on an old phone: the page draws before this part of it stands anywhere. */
  ngOnInit(): void {
    // A busy loop holds up the drawing itself; a timer would hand control back and delay nothing.
    const end = performance.now() + 10;
    while (performance.now() < end);
  }
}

/**
 * The elements are targets for touches: `i` stands in the pull area but outside the component, `p`
 * is plain content, and `b` lies within an element that keeps its touches to itself.
 */
@Component({
  imports: [InTurnDirective, PullToRefreshComponent, Inner],
  template: `
    <div data-pull-area>
      <i></i>
      @if (isOpen()) {
        <ng-container *qyInTurn>
          <ui-pull-to-refresh (handleRefresh)="log.push('page')">
            <div refreshContent>
              <app-inner />
              <p></p>
              <div data-owns-touch><b></b></div>
            </div>
          </ui-pull-to-refresh>
        </ng-container>
      }
    </div>
  `,
})
class Page {
  readonly log: string[] = [];
  readonly isOpen = signal(true);
  readonly pull = viewChild.required(PullToRefreshComponent);
  readonly inner = viewChild.required(Inner);
}

async function render(platform: 'mobile' | 'web' = 'mobile') {
  TestBed.configureTestingModule({
    providers: [Turns, { provide: environment, useValue: { ...environmentRecord, platform } }],
  });
  const fixture = TestBed.createComponent(Page);
  fixture.autoDetectChanges();
  const host = fixture.nativeElement as HTMLElement;
  // The part behind `qyInTurn` need not be there after the first drawing, and the required view
  // children throw when read before it is.
  await vi.waitFor(() => expect(host.querySelector('ui-pull-to-refresh')).not.toBeNull());
  await fixture.whenStable();
  const { log, pull, inner, isOpen } = fixture.componentInstance;
  // The subject replays nothing, so this subscription has to stand before the first pull.
  inner().refreshable.refreshEvent$.subscribe(() => log.push('inner'));

  // Without `y` the list of touches is empty, as when the last finger leaves the screen. The event
  // is cancelable and is returned so that a test can see whether the component prevented the
  // default.
  const touch = (type: string, y?: number, selector = 'p') => {
    const event = new Event(`touch${type}`, { bubbles: true, cancelable: true });
    Object.assign(event, { touches: y === undefined ? [] : [{ screenY: y }] });
    host.querySelector(selector)!.dispatchEvent(event);
    fixture.detectChanges();
    return event;
  };
  return {
    log,
    isOpen,
    refreshable: inner().refreshable,
    refresh: () => pull().refresh(),
    touch,
    // Finds the loader by its inline style, which the height binding writes.
    loaderHeight: () => host.querySelector<HTMLElement>('[style]')!.style.height,
    // Draws first, since a direct call such as `stopRefresh()` changes only signals. A height read
    // after this is up to date as well.
    hasSpinner: () => (fixture.detectChanges(), !!host.querySelector('ds-loading-spinner')),
    pullFrom(start: number, ends: number[], selector?: string) {
      touch('start', start, selector);
      ends.forEach(end => touch('move', end, selector));
      touch('end', undefined, selector);
    },
  };
}

describe('ui-pull-to-refresh', () => {
  // A pull has to start above this line: the component compares with less than, so a touch exactly
  // here is already too low.
  const lowerHalf = window.innerHeight / 2;

  it('opens at the threshold, tells the page before what is inside, and pulls again once stopped', async () => {
    const { log, touch, loaderHeight, hasSpinner, pullFrom, refreshable } = await render();
    touch('start', 100);
    // From 100 to 159 is 59 px, one short of the default 60, so the browser keeps the gesture and
    // no gap opens. At 160 the distance is exactly 60, which is enough.
    expect([touch('move', 159).defaultPrevented, loaderHeight()]).toEqual([false, '0px']);
    expect([touch('move', 160).defaultPrevented, loaderHeight()]).toEqual([true, '60px']);
    touch('end');
    expect([log, loaderHeight(), hasSpinner()]).toEqual([['page', 'inner'], '60px', true]);

    // The refresh is still running, so this touch is not accepted as a start and the log stays at
    // two entries.
    pullFrom(100, [200]);
    expect(log).toHaveLength(2);
    refreshable.stopRefresh();
    expect([hasSpinner(), loaderHeight()]).toEqual([false, '0px']);
    pullFrom(100, [200]);
    expect(log).toHaveLength(4);
  });

  it('takes a pull that starts on what stands above the content, as long as there is any', async () => {
    const { log, pullFrom, isOpen, refreshable, touch } = await render();
    pullFrom(100, [200], 'i');
    expect(log).toEqual(['page', 'inner']);
    refreshable.stopRefresh();
    isOpen.set(false);
    // Sent for the drawing that follows it: that removes the component, and its listeners on the
    // area go with it. The cancel itself finds no pull to end.
    touch('cancel', undefined, 'i');
    pullFrom(100, [200], 'i');
    expect(log).toHaveLength(2);
  });

  // In the first case the move to 200 opens the gap to its limit of 60 px. The move to 150 leaves
  // only 50 px of pull, which changes nothing until the touch ends and the gap closes without a
  // refresh.
  it.each<[string, (parts: Awaited<ReturnType<typeof render>>) => void]>([
    ['a pull that goes back up', ({ pullFrom }) => pullFrom(100, [200, 150])],
    ['a pull from the lower half', ({ pullFrom }) => pullFrom(lowerHalf, [lowerHalf + 100])],
    ['a touch on what moves by itself', ({ pullFrom }) => pullFrom(100, [200], 'b')],
    [
      'a pull that the system takes over',
      ({ touch }) => {
        touch('start', 100);
        touch('move', 200);
        // The distance of 100 px would refresh on `touchend`; a cancel closes the gap however far
        // the pull went.
        touch('cancel');
      },
    ],
    [
      'a pull with a second finger',
      ({ touch, pullFrom }) => {
        touch('start', 100);
        touch('move', 200);
        // The second `touchstart` moves the start to 200 while the pull is still open, so the
        // distance at the end is 0 and the gap closes.
        pullFrom(200, []);
      },
    ],
  ])('%s refreshes nothing and leaves no gap', async (_gesture, act) => {
    const parts = await render();
    act(parts);
    expect([parts.log, parts.loaderHeight()]).toEqual([[], '0px']);
  });

  it('refreshes on call in the browser build, once at a time, but not by touch', async () => {
    const { log, pullFrom, refresh } = await render('web');
    pullFrom(100, [200]);
    expect(log).toEqual([]);
    refresh();
    refresh();
    // A call to `refresh()` reaches only those subscribed to the event, not the page's
    // `handleRefresh`, and the second call returns early because the first is still running.
    expect(log).toEqual(['inner']);
  });
});
