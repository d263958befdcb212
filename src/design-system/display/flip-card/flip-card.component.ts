import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { DsCardBodyComponent } from '../card/card-body.component';
import { DsCardComponent } from '../card/card.component';

/**
 * A card with two sides. A tap on the front turns it; its back holds actions, so it turns back only when the
 * caller says so. The side that is out of sight takes no focus. In a narrow container named "cell" it is lower.
 */
@Component({
  selector: 'ds-flip-card',
  imports: [DsCardComponent, DsCardBodyComponent],
  template: `
    <div class="flip-card" [class.flipped]="flipped()">
      <div
        class="flip-card-inner h-[calc(var(--line)*2.5+268px)] @max-[220px]/cell:h-[calc(var(--line)*2.5+212px)]"
        [class]="widthClass()"
      >
        <ds-card
          class="flip-card-front cursor-pointer"
          role="button"
          tabindex="0"
          [inert]="flipped()"
          (click)="turn()"
          (keydown.enter)="turn()"
          (keydown.space)="turn(); $event.preventDefault()"
        >
          <ds-card-body [paddingClass]="null">
            <ng-content select="[front]" />
          </ds-card-body>
        </ds-card>
        <ds-card class="flip-card-back" [inert]="!flipped()">
          <ds-card-body [paddingClass]="null">
            <ng-content select="[back]" />
          </ds-card-body>
        </ds-card>
      </div>
    </div>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsFlipCardComponent {
  readonly widthClass = input('w-[264px]');
  readonly flipped = model(false);

  protected turn(): void {
    this.flipped.update(flipped => !flipped);
  }
}
