import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TooltipIfOverflowDirective } from './tooltip-if-overflow.directive';
import { loadedTooltipService } from './tooltip-loader.service';
import { TooltipOverlayService } from './tooltip-overlay.service';
import { TooltipDirective } from './tooltip.directive';

@Component({
  imports: [TooltipDirective, TooltipIfOverflowDirective],
  template: `
    <button id="plain" [tooltip]="text()" [tooltipEnabled]="isEnabled()" tooltipClickedContent="Copied">
      Host
    </button>
    <button id="clicked" tooltip="Details" [openedOnClick]="true" [persistentUntilClickOutside]="true">
      Host
    </button>
    <button id="cut" tooltip="Long name" tooltipIfOverflow [tooltipIfOverflowOr]="isForced()">Host</button>
  `,
})
class Page {
  readonly text = signal('Rename');
  readonly isEnabled = signal(true);
  readonly isForced = signal(false);
}

function render() {
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  const host = (id: string) => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`#${id}`)!;
  const update = () => fixture.detectChanges();
  return {
    page: fixture.componentInstance,
    host,
    update,
    fire: (id: string, event: string) =>
      host(id).dispatchEvent(new Event(event, { bubbles: event === 'click' })),
  };
}

function shown(): string[] {
  TestBed.tick();
  return [...document.querySelectorAll('ds-tooltip')].map(bubble => bubble.textContent.trim());
}

describe('tooltip', () => {
  it('shows while the pointer is on the host, one at a time', () => {
    const { fire } = render();
    fire('plain', 'mouseenter');
    expect(shown()).toEqual(['Rename']);
    fire('clicked', 'click');
    expect(shown()).toEqual(['Details']);
    fire('plain', 'mouseleave');
    expect(shown()).toEqual([]);
  });

  it('shows after a key as after a tap, until the focus moves on', () => {
    const { host } = render();
    document.body.append(host('plain'));
    const button = document.querySelector<HTMLElement>('#plain')!;
    button.focus();
    button.click();
    expect(shown()).toEqual(['Copied']);
    button.blur();
    expect(shown()).toEqual([]);
    button.remove();
  });

  it('shows nothing without a text or while switched off', () => {
    const { page, fire, update } = render();
    page.text.set('');
    update();
    fire('plain', 'mouseenter');
    expect(shown()).toEqual([]);
    page.text.set('Rename');
    page.isEnabled.set(false);
    update();
    fire('plain', 'mouseenter');
    expect(shown()).toEqual([]);
  });

  it('shows nothing to a pointer that rests where the host appears before its text', () => {
    const page = TestBed.createComponent(Page).nativeElement as HTMLElement;
    page.querySelector('#plain')!.dispatchEvent(new Event('mouseenter'));
    expect(shown()).toEqual([]);
  });

  it('leaves its closed bubble alone when the text changes', () => {
    const warn = vi.spyOn(console, 'warn');
    const { page, fire, update } = render();
    fire('plain', 'mouseenter');
    expect(shown()).toEqual(['Rename']);
    fire('plain', 'mouseleave');
    page.text.set('Name');
    update();
    expect(warn).not.toHaveBeenCalled();
  });

  it('stays until a click outside when opened by a click', () => {
    const { fire } = render();
    fire('clicked', 'mouseenter');
    expect(shown()).toEqual([]);
    fire('clicked', 'click');
    fire('clicked', 'mouseleave');
    expect(shown()).toEqual(['Details']);
    document.querySelector<HTMLElement>('ds-tooltip p')!.click();
    expect(shown()).toEqual(['Details']);
    // Stopped clicks count as well.
    const other = document.body.appendChild(document.createElement('button'));
    other.addEventListener('click', event => event.stopPropagation());
    other.click();
    other.remove();
    expect(shown()).toEqual([]);
  });

  it('called by a finger it outlives the mouse that rests elsewhere, until the next tap', () => {
    const { host, fire } = render();
    const tap = Object.assign(new Event('mouseenter'), { sourceCapabilities: { firesTouchEvents: true } });
    host('plain').dispatchEvent(tap);
    fire('plain', 'mouseleave');
    expect(shown()).toEqual(['Rename']);
    document.body.click();
    expect(shown()).toEqual([]);
  });

  it.each(['wheel', 'touchmove'])('ends with a %s anywhere', event => {
    const { fire } = render();
    fire('clicked', 'click');
    document.body.dispatchEvent(new Event(event, { bubbles: true }));
    expect(shown()).toEqual([]);
  });

  it('confirms a click with the second text', () => {
    const { fire } = render();
    fire('plain', 'mouseenter');
    fire('plain', 'click');
    expect(shown()).toEqual(['Copied']);
  });

  it('waits for the layer where it loads later, and keeps up with the pointer', async () => {
    loadedTooltipService.set(null);
    const { fire } = render();
    fire('clicked', 'click');
    fire('plain', 'mouseenter');
    fire('plain', 'click');
    expect(shown()).toEqual([]);
    await vi.waitFor(() => expect(shown()).toEqual(['Copied']));
    fire('plain', 'mouseleave');
    expect(shown()).toEqual([]);
    loadedTooltipService.set(TooltipOverlayService);
  });

  it('tooltipIfOverflow shows it only while the content is cut off', () => {
    const { page, host, fire, update } = render();
    fire('cut', 'mouseenter');
    expect(shown()).toEqual([]);
    page.isForced.set(true);
    update();
    fire('cut', 'mouseenter');
    expect(shown()).toEqual(['Long name']);
    fire('cut', 'mouseleave');
    page.isForced.set(false);
    update();
    Object.defineProperty(host('cut'), 'scrollWidth', { value: 1 });
    fire('cut', 'mouseenter');
    expect(shown()).toEqual(['Long name']);
  });
});
