import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { CarouselItemDirective } from './carousel-item.directive';
import type { CarouselMove } from './carousel.component';
import { CarouselComponent } from './carousel.component';

@Component({
  selector: 'app-gallery-carousel',
  imports: [CarouselComponent, CarouselItemDirective],
  template: `
    <div class="grid gap-4 md:grid-cols-2">
      <ui-carousel rawCssClasses="flex" (swipe)="move.set($event)">
        @for (slide of slides; track slide) {
          <div
            qyAppCarouselItem
            class="bg-qy-card-background border-qy-border-outer flex h-40 flex-col justify-between rounded-xl border p-4"
          >
            <b>{{ slide }}</b>
            <span class="text-qy-theme-fg-gray-dark text-sm">
              Swiped from {{ move()?.previousIndex }} to {{ move()?.currentIndex }}
            </span>
            <input type="range" data-owns-touch aria-label="Keeps its touches" />
          </div>
        }
      </ui-carousel>
      <ui-carousel>
        <div
          qyAppCarouselItem
          class="bg-qy-card-background border-qy-border-outer h-40 rounded-xl border p-4"
        >
          The only slide
        </div>
      </ui-carousel>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CarouselGalleryComponent {
  protected readonly slides = ['Portfolio value', 'Performance', 'Latest transactions'];
  protected readonly move = signal<CarouselMove | null>(null);
}
