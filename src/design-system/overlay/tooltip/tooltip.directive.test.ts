import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TooltipIfOverflowDirective } from './tooltip-if-overflow.directive';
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

/** The first tooltip waits for its layer; from then on one turn is enough. */
async function shown(): Promise<string[]> {
  await import('./tooltip-overlay.service');
  await new Promise(resolve => setTimeout(resolve));
  TestBed.tick();
  return [...document.querySelectorAll('ds-tooltip')].map(bubble => bubble.textContent.trim());
}

describe('tooltip', () => {
  it('shows while the pointer is on the host, one at a time', async () => {
    const { fire } = render();
    fire('plain', 'mouseenter');
    expect(await shown()).toEqual(['Rename']);
    fire('clicked', 'click');
    expect(await shown()).toEqual(['Details']);
    fire('plain', 'mouseleave');
    expect(await shown()).toEqual([]);
  });

  it('shows nothing without a text or while switched off', async () => {
    const { page, fire, update } = render();
    page.text.set('');
    update();
    fire('plain', 'mouseenter');
    expect(await shown()).toEqual([]);
    page.text.set('Rename');
    page.isEnabled.set(false);
    update();
    fire('plain', 'mouseenter');
    expect(await shown()).toEqual([]);
  });

  it('stays until a click outside when opened by a click', async () => {
    const { fire } = render();
    fire('clicked', 'mouseenter');
    expect(await shown()).toEqual([]);
    fire('clicked', 'click');
    fire('clicked', 'mouseleave');
    expect(await shown()).toEqual(['Details']);
    document.querySelector<HTMLElement>('ds-tooltip p')!.click();
    expect(await shown()).toEqual(['Details']);
    // Stopped clicks count as well.
    const other = document.body.appendChild(document.createElement('button'));
    other.addEventListener('click', event => event.stopPropagation());
    other.click();
    other.remove();
    expect(await shown()).toEqual([]);
  });

  it.each(['wheel', 'touchmove'])('ends with a %s anywhere', async event => {
    const { fire } = render();
    fire('clicked', 'click');
    expect(await shown()).toEqual(['Details']);
    document.body.dispatchEvent(new Event(event, { bubbles: true }));
    expect(await shown()).toEqual([]);
  });

  it('confirms a click with the second text', async () => {
    const { fire } = render();
    fire('plain', 'mouseenter');
    fire('plain', 'click');
    expect(await shown()).toEqual(['Copied']);
  });

  it('shows nothing when the pointer has left before the layer is there', async () => {
    const { fire } = render();
    fire('plain', 'mouseenter');
    fire('plain', 'mouseleave');
    expect(await shown()).toEqual([]);
  });

  it('tooltipIfOverflow shows it only while the content is cut off', async () => {
    const { page, host, fire, update } = render();
    fire('cut', 'mouseenter');
    expect(await shown()).toEqual([]);
    page.isForced.set(true);
    update();
    fire('cut', 'mouseenter');
    expect(await shown()).toEqual(['Long name']);
    fire('cut', 'mouseleave');
    page.isForced.set(false);
    update();
    Object.defineProperty(host('cut'), 'scrollWidth', { value: 1 });
    fire('cut', 'mouseenter');
    expect(await shown()).toEqual(['Long name']);
  });
});
