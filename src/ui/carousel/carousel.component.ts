import {
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  effect,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { CarouselItemDirective } from './carousel-item.directive';
import { SwipeDirective } from './swipe.directive';
import { SwipeService } from './swipe.service';

export interface CarouselMove {
  previousIndex: number;
  currentIndex: number;
}

/** Shows one of its slides at a time, the elements marked `qyAppCarouselItem`; a swipe or a dot leads to another. */
@Component({
  selector: 'ui-carousel',
  imports: [SwipeDirective],
  template: `
    <div qyAppSwipe [class]="rawCssClasses()" (swipeLeft)="next()" (swipeRight)="prev()">
      <ng-content />
    </div>
    @if (slides().length > 1) {
      <div class="flex justify-center">
        @for (slide of slides(); track slide) {
          @let isCurrent = $index === currentIndex();
          <!-- The button is larger than its dot. Fingers need it larger still, which spreads the dots. -->
          <button
            type="button"
            class="flex h-8 w-4 cursor-pointer items-center justify-center pointer-coarse:h-10 pointer-coarse:w-10"
            [attr.aria-label]="$index + 1 + ' / ' + slides().length"
            [attr.aria-current]="isCurrent"
            (click)="goToIndex($index)"
          >
            <span
              class="bg-qy-theme-bg-gray-light block h-2 w-2 rounded-full border border-transparent transition-colors"
              [class.bg-qy-theme-fg-gray-dark]="isCurrent"
            ></span>
          </button>
        }
      </div>
    } @else {
      <div class="block h-4"></div>
    }
  `,
  host: { class: 'block' },
  providers: [SwipeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CarouselComponent {
  readonly rawCssClasses = input('');

  /** Before a swipe turns the slide. A dot does not report. */
  readonly swipe = output<CarouselMove>();

  readonly currentIndex = signal(0);
  protected readonly slides = contentChildren(CarouselItemDirective);

  constructor() {
    effect(() => {
      const slides = this.slides();
      const index = this.currentIndex();
      untracked(() => this.show(slides, index));
    });
  }

  next(): void {
    this.turn(1);
  }

  prev(): void {
    this.turn(-1);
  }

  goToIndex(index: number): void {
    this.currentIndex.set(index);
  }

  private show(slides: readonly CarouselItemDirective[], index: number): void {
    // The slide in view has been taken away.
    if (index > 0 && index >= slides.length) {
      this.goToIndex(0);
      return;
    }
    slides.forEach((slide, position) => (slide.isHidden = position !== index));
    slides[index]?.refresh();
  }

  private turn(step: number): void {
    const count = this.slides().length;
    if (!count) return;
    const previousIndex = this.currentIndex();
    const currentIndex = (previousIndex + step + count) % count;
    this.swipe.emit({ previousIndex, currentIndex });
    this.goToIndex(currentIndex);
  }
}
