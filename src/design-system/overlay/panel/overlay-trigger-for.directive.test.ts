/*
 * Checks through a rendered page when a trigger opens and closes its panel, where the focus goes
 * and where the panel is put. `render` creates a small page whose signals feed the inputs of the
 * directive and of the panel; the tests then click, press keys, scroll or resize, and look at what
 * stands in the document. A changed signal reaches the directive only with `update()`, so that
 * call comes between a `set` and the step that relies on it. The last block calls `panelPlacement`
 * directly, without a page.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import { Subject } from 'rxjs';
import { OverlayTriggerForDirective } from './overlay-trigger-for.directive';
import { DsOverlayComponent } from './overlay.component';
import { panelPlacement } from './panel-placement';

/**
 * Both outputs write to one log, so a test can compare their order and count at once. The input in
 * the panel is projected content: the page owns it, while the frame around it comes and goes.
 */
@Component({
  imports: [DsOverlayComponent, OverlayTriggerForDirective],
  template: `
    <button
      [overlayTriggerFor]="hasPanel() ? panel : null"
      [triggerDisabled]="isDisabled()"
      [closeOnEscape]="closeOnEscape()"
      [openOnEnter]="openOnEnter()"
      [triggerClose$]="close$"
      [isMobileFullScreenOverlay]="isFullScreen()"
      [overlayOpen]="isOpen()"
      (showed)="log.push('showed')"
      (hidden)="log.push('hidden')"
    >
      Open
    </button>
    <ds-overlay #panel [closeOnClick]="closeOnClick()" [width]="width()"><input /></ds-overlay>
  `,
})
class Page {
  readonly hasPanel = signal(true);
  readonly isDisabled = signal(false);
  readonly closeOnEscape = signal(true);
  readonly openOnEnter = signal(false);
  readonly isFullScreen = signal(false);
  readonly closeOnClick = signal(true);
  readonly width = signal(100);
  /**
   * Undefined leaves the panel as it is; true opens it and false closes it.
   */
  readonly isOpen = signal<boolean | undefined>(undefined);
  readonly close$ = new Subject<void>();
  readonly log: string[] = [];
}

function render() {
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  const page = fixture.componentInstance;
  return {
    page,
    button: (fixture.nativeElement as HTMLElement).querySelector('button')!,
    update: () => fixture.detectChanges(),
    destroy: () => fixture.destroy(),
  };
}

/**
 * The frame within the pane, sought in the whole document because the floating layer lies outside
 * the fixture's element. Null means closed. Its parent is the pane, which carries the size, the
 * label and the focus.
 */
const panel = () => document.querySelector<HTMLElement>('.cdk-overlay-pane > div');
const backdrop = () => document.querySelector<HTMLElement>('.cdk-overlay-backdrop');
/**
 * The event must bubble for a page listener on `document` to hear it, and be cancelable, or
 * `defaultPrevented` would stay false whatever the directive does.
 */
function press(key: string, target: EventTarget = document.body): KeyboardEvent {
  const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
  target.dispatchEvent(event);
  return event;
}

/**
 * Sending the event by hand lets listeners hear of the new position at once, before the next line
 * of the test.
 */
function scrollTo(top: number) {
  document.body.scrollTop = top;
  document.dispatchEvent(new Event('scroll'));
}

describe('overlayTriggerFor', () => {
  // The clock and the body outlive a fixture, so a changed one would carry over into the next
  // test.
  afterEach(() => {
    vi.useRealTimers();
    document.body.scrollTop = 0;
  });

  // The opening click is at x = 100. A touch at 120 is 20 px away, under the limit of 30, and is
  // swallowed; one at 160 is heard. For a mouse the limit is 10, so 105 is swallowed and 120
  // heard. With a `detail` of 0 the click is no tap at all and passes.
  it.each([
    ['nothing of a second tap in the same place', 'touch', 120, 1, false],
    ['of a tap elsewhere', 'touch', 160, 1, true],
    ['nothing of a double click', 'mouse', 105, 1, false],
    ['of a quick choice with the mouse', 'mouse', 120, 1, true],
    ['of a click without a place', 'touch', 0, 0, true],
  ])('lets its panel hear %s', (_, pointerType, clientX, detail, isHeard) => {
    const { button } = render();
    const tap = (target: Element, init: MouseEventInit) =>
      target.dispatchEvent(new MouseEvent('click', { bubbles: true, ...init }));
    tap(button, { clientX: 100, detail: 1 });
    const heard = vi.fn();
    const entry = panel()!.querySelector('input')!;
    entry.addEventListener('click', heard);
    // Tells the directive which limit applies. Without it the touch limit of 30 px would hold, and
    // the mouse click 20 px away would be swallowed.
    entry.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, pointerType }));
    tap(entry, { clientX, detail });
    // A click that is heard also closes the panel, as `closeOnClick` is on; a swallowed one is
    // stopped at the pane, before it reaches the input.
    expect([heard.mock.calls.length, !!panel()]).toEqual(isHeard ? [1, false] : [0, true]);
  });

  it.each<[string, (parts: ReturnType<typeof render>) => void]>([
    ['a click on the host', ({ button }) => button.click()],
    ['a click outside', () => backdrop()!.click()],
    ['a click inside', () => panel()!.querySelector('input')!.click()],
    ['Escape', () => press('Escape')],
    ['its signal', ({ page }) => page.close$.next()],
    [
      'overlayOpen',
      ({ page, update }) => {
        page.isOpen.set(false);
        update();
      },
    ],
    ['scrolling', () => scrollTo(10)],
  ])('closes the panel by %s, once', (_way, close) => {
    const parts = render();
    parts.button.click();
    expect(panel()).not.toBeNull();
    close(parts);
    expect(panel()).toBeNull();
    // By now nothing may listen for Escape any more: a second `hidden` would show up in the log.
    press('Escape');
    expect(parts.page.log).toEqual(['showed', 'hidden']);
  });

  // The scroll event reports the position the panel was opened at, so nothing has moved since.
  it('stays open when the page tells late that it was scrolled before', () => {
    document.body.scrollTop = 10;
    render().button.click();
    scrollTo(10);
    expect(panel()).not.toBeNull();
  });

  it('does nothing without a panel', () => {
    const { page, button, update } = render();
    page.hasPanel.set(false);
    page.isOpen.set(true);
    update();
    button.click();
    expect(page.log).toEqual([]);
  });

  // The host's click handler returns early while disabled, but the effect on `overlayOpen` calls
  // `open()` without asking.
  it('opens while disabled only through overlayOpen', () => {
    const { page, button, update } = render();
    page.isDisabled.set(true);
    update();
    button.click();
    expect(panel()).toBeNull();
    page.isOpen.set(true);
    update();
    expect(panel()).not.toBeNull();
  });

  it('keeps clicks inside a panel from the page, and the content with its owner', () => {
    const { page, button, update } = render();
    page.closeOnClick.set(false);
    update();
    const onPageClick = vi.fn();
    document.addEventListener('click', onPageClick);
    button.click();
    const field = panel()!.querySelector('input')!;
    field.value = 'typed';
    field.click();
    // Comes before the expectations, so that a failing one doesn't leave the listener to later
    // tests.
    document.removeEventListener('click', onPageClick);
    expect(onPageClick).not.toHaveBeenCalled();
    expect(panel()).not.toBeNull();

    press('Escape');
    button.click();
    // Closing disposes of the frame only; the same input is projected into the next one and still
    // has its text.
    expect(panel()!.querySelector('input')!.value).toBe('typed');
  });

  it('uses Escape up only while it closes something', () => {
    const { page, button, update } = render();
    expect(press('Escape').defaultPrevented).toBe(false);
    button.click();
    expect(press('Escape').defaultPrevented).toBe(true);
    // With this off the key is filtered out before `preventDefault`, so it stays free for others.
    page.closeOnEscape.set(false);
    update();
    button.click();
    expect(press('Escape').defaultPrevented).toBe(false);
    expect(panel()).not.toBeNull();
  });

  it('opens on Enter, which then goes no further', () => {
    const { page, update } = render();
    const onPageKey = vi.fn();
    document.addEventListener('keydown', onPageKey);
    press('Enter');
    expect(panel()).toBeNull();
    page.openOnEnter.set(true);
    update();
    press('Enter');
    document.removeEventListener('keydown', onPageKey);
    expect(panel()).not.toBeNull();
    // The one call is from the first Enter, when `openOnEnter` was off. The second is stopped on
    // its way down, before the page's listener has its turn.
    expect(onPageKey).toHaveBeenCalledTimes(1);
  });

  it.each([
    [1024, true],
    [1025, false],
  ])('at a window width of %i px a resize leaves the panel open: %s', (width, staysOpen) => {
    // Must precede the resize, whose wait of 100 ms is then counted by the fake clock: still open
    // after 99 ms in both cases, decided at 100.
    vi.useFakeTimers();
    vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
    render().button.click();
    window.dispatchEvent(new Event('resize'));
    vi.advanceTimersByTime(99);
    expect(panel()).not.toBeNull();
    vi.advanceTimersByTime(1);
    expect(!!panel()).toBe(staysOpen);
  });

  it('takes the width of its host once its size changes while open', () => {
    const { page, button, update } = render();
    vi.spyOn(button, 'offsetWidth', 'get').mockReturnValue(300);
    button.click();
    expect(panel()!.parentElement!.style.width).toBe('');
    page.width.set(200);
    update();
    // The panel's new width of 200 only sets off the resize. With the placement Fit the pane takes
    // the 300 of its host.
    expect(panel()!.parentElement!.style.width).toBe('300px');
  });

  it('covers the screen without a backdrop when asked to', () => {
    const { page, button, update } = render();
    page.isFullScreen.set(true);
    update();
    button.click();
    page.width.set(200);
    update();
    expect(backdrop()).toBeNull();
    // Without a backdrop the pane counts as fixed, so the changed width leaves its 100% alone.
    expect(document.querySelector<HTMLElement>('.mobile-full-screen-overlay')!.style.width).toBe('100%');
  });

  it('leads whoever opens it by touch into its panel, but to no text field', () => {
    const { button, update } = render();
    button.click();
    // The focus moves after the next render, which this call brings about.
    update();
    expect(document.activeElement).toBe(panel()!.parentElement);
    expect(document.activeElement!.ariaLabel).toBe('Open');
  });

  it('takes Tab and the arrow into the panel, keeps Tab there, and the focus back unless a dialog took it', () => {
    // Only what can be seen takes the focus.
    vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(100);
    const { button } = render();
    button.focus();
    button.click();
    press('Tab', button);
    expect(document.activeElement).toBe(panel()!.querySelector('input'));
    // Where the Tab key arrives after the last element.
    (panel()!.parentElement!.nextElementSibling as HTMLElement).focus();
    expect(document.activeElement).toBe(panel()!.querySelector('input'));
    press('Escape');
    expect(document.activeElement).toBe(button);

    button.click();
    // Leaves the focus on the body, which counts as lost, so closing hands it back to the button.
    button.blur();
    press('Escape');
    expect(document.activeElement).toBe(button);

    button.click();
    press('ArrowDown', button);
    expect(document.activeElement).toBe(panel()!.querySelector('input'));
    const dialog = document.body.appendChild(document.createElement('input'));
    // The focus is now neither on the body nor in the panel, so closing must not pull it away.
    dialog.focus();
    press('Escape');
    expect(document.activeElement).toBe(dialog);
    dialog.remove();
  });

  it('removes an open panel together with its trigger', () => {
    const { button, destroy } = render();
    button.click();
    destroy();
    expect(panel()).toBeNull();
  });
});

describe('panelPlacement', () => {
  // Points read as host point > panel corner. Below the host, y is the given offset or 4; above
  // it, y is -25 even when an offset of 9 is given.
  it.each([
    [DsOverlayPosition.Fit, { overlayOffsetX: 0 }, 'end bottom > end top', { x: 0, y: 4 }],
    [
      DsOverlayPosition.Right,
      { overlayOffsetX: 3, overlayOffsetY: -16 },
      'end bottom > end top',
      { x: 3, y: -16 },
    ],
    [DsOverlayPosition.Left, { overlayOffsetX: 0 }, 'start bottom > start top', { x: 0, y: 4 }],
    [
      DsOverlayPosition.TopLeft,
      { overlayOffsetX: 0, overlayOffsetY: 9 },
      'start top > start bottom',
      { x: 0, y: -25 },
    ],
    [DsOverlayPosition.TopRight, { overlayOffsetX: 0 }, 'end top > end bottom', { x: 0, y: -25 }],
  ])('%s with %o', (position, offset, points, shift) => {
    const placement = panelPlacement(position, offset);
    const { originX, originY, overlayX, overlayY } = placement.position;
    expect(`${originX} ${originY} > ${overlayX} ${overlayY}`).toBe(points);
    expect(placement.shift).toEqual(shift);
  });
});
