/*
 * Lays out cards to be checked by eye: two complete ones with header, body and footer, then a grid
 * with one small card per colour and per corner. The first complete card stays close to the
 * defaults, while the second drops the borders, the body's padding and the footer's flex row. The
 * grid loops run over the fields of the class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsComponentColor, DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { DsCardBodyComponent } from './card-body.component';
import { DsCardFooterComponent } from './card-footer.component';
import { DsCardHeaderComponent } from './card-header.component';
import { DsCardComponent } from './card.component';

/** Cards for the component page of the development build. */
@Component({
  selector: 'app-gallery-card',
  imports: [DsCardComponent, DsCardHeaderComponent, DsCardBodyComponent, DsCardFooterComponent],
  template: `
    <div class="grid gap-4 md:grid-cols-2">
      <ds-card>
        <ds-card-header [wrapOnMobile]="true"><b>Header</b><span>wraps on phones</span></ds-card-header>
        <ds-card-body>Body</ds-card-body>
        <ds-card-footer><span>Cancel</span><span>Save</span></ds-card-footer>
      </ds-card>
      <ds-card [hasBorder]="false" shadowRawCssClasses="shadow-overlay">
        <ds-card-header [hasBorder]="false"><b>No border</b><span>End</span></ds-card-header>
        <ds-card-body [paddingClass]="null">Body without padding</ds-card-body>
        <ds-card-footer [paddingClass]="Size.Small" [isFlexLayout]="false">Small footer</ds-card-footer>
      </ds-card>
    </div>
    <div class="mt-4 grid grid-cols-2 gap-4 md:grid-cols-4">
      @for (color of colors; track color) {
        <ds-card [color]="color" paddingClass="p-3">{{ color }}</ds-card>
      }
      @for (corner of corners; track corner) {
        <ds-card [corners]="corner" paddingClass="p-3">{{ corner }}</ds-card>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardGalleryComponent {
  /**
   * A template reads only members of its own class, so the tokens need a field here. Size.Small
   * goes through the footer's padding table and becomes p-3.
   */
  protected readonly Size = DsComponentSize;
  /**
   * Object.values takes in colours without an entry in the card's table too, such as Grey, so
   * their look is on show as well.
   */
  protected readonly colors = Object.values(DsComponentColor);
  /**
   * Each value is printed in its card and is also the class set on it, so the text names what is
   * seen.
   */
  protected readonly corners = Object.values(DsComponentCorner);
}
