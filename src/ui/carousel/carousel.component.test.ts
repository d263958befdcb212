import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CarouselItemDirective } from './carousel-item.directive';
import type { CarouselMove } from './carousel.component';
import { CarouselComponent } from './carousel.component';

@Component({
  imports: [CarouselComponent, CarouselItemDirective],
  template: `
    <ui-carousel (swipe)="moves.push($event)">
      @for (slide of slides(); track slide) {
        <section qyAppCarouselItem (refreshCarouselItem)="refreshed = slide">
          {{ slide }}<i data-owns-touch></i>
          <div qyAppCarouselItem>nested</div>
        </section>
      }
    </ui-carousel>
  `,
})
class HostComponent {
  readonly carousel = viewChild.required(CarouselComponent);
  readonly slides = signal(['a', 'b', 'c']);
  readonly moves: CarouselMove[] = [];
  refreshed = '';
}

describe('CarouselComponent', () => {
  async function render(slides = ['a', 'b', 'c']) {
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    host.slides.set(slides);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const touch = (name: string, clientX?: number, target = 'section') => {
      const event = Object.assign(new Event(name, { bubbles: true }), { touches: [{ clientX }] });
      page.querySelector(target)?.dispatchEvent(event);
    };
    return {
      host,
      page,
      touch,
      async shown() {
        await fixture.whenStable();
        const shown = [...page.querySelectorAll('section:not(.hidden)')].map(
          slide => slide.textContent.trim()[0],
        );
        if (shown.length) expect(host.refreshed).toBe(shown[0]);
        return shown.join();
      },
      swipe(distance: number, target?: string) {
        touch('touchstart', 100, target);
        touch('touchmove', 100 + distance, target);
        touch('touchend', undefined, target);
      },
    };
  }

  it('turns the slide by swipes of 50 px, round and round', async () => {
    const { host, shown, swipe } = await render();
    expect(await shown()).toBe('a');
    swipe(49);
    expect(await shown()).toBe('a');
    swipe(50);
    expect(await shown()).toBe('c');
    swipe(-60);
    expect(await shown()).toBe('a');
    expect(host.moves).toEqual([
      { previousIndex: 0, currentIndex: 2 },
      { previousIndex: 2, currentIndex: 0 },
    ]);
  });

  it.each<[string, (touch: Awaited<ReturnType<typeof render>>) => void]>([
    ['a touch that the content keeps for itself', ({ swipe }) => swipe(200, 'i')],
    [
      'a tap after a touch that the browser took away',
      ({ touch }) => {
        touch('touchstart', 100);
        touch('touchmove', 300);
        touch('touchcancel');
        touch('touchstart', 100);
        touch('touchend');
      },
    ],
  ])('does not turn on %s', async (_, act) => {
    const carousel = await render();
    act(carousel);
    expect(carousel.host.moves).toEqual([]);
  });

  it('goes to a dot without reporting it, and back to the start when its slide is gone', async () => {
    const { host, page, shown } = await render();
    page.querySelectorAll('button')[2]!.click();
    expect(await shown()).toBe('c');
    host.slides.set(['a', 'b']);
    expect(await shown()).toBe('a');
    expect(host.moves).toEqual([]);
  });

  it('has no dots for one slide, and nothing to turn without any', async () => {
    const { host, page, shown, swipe } = await render(['a']);
    swipe(-60);
    expect([await shown(), page.querySelector('button')]).toEqual(['a', null]);
    expect(host.moves.splice(0)).toEqual([{ previousIndex: 0, currentIndex: 0 }]);
    host.slides.set([]);
    await shown();
    host.carousel().next();
    expect(host.moves).toEqual([]);
  });
});
