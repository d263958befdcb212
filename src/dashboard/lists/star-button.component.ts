import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsIconStarComponent } from '@design-system/icons/family/ds-icon-star.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Marks a row as a favourite. */
@Component({
  selector: 'dashboard-star-button',
  imports: [DsIconStarComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="relative flex cursor-pointer rounded-full after:absolute after:-inset-2"
      [attr.aria-label]="
        ((isFavorite() ? 'holdings.table.removeFavorite' : 'holdings.table.addFavorite') | translate) +
        ': ' +
        subject()
      "
      (click)="toggleFavorite.emit()"
    >
      <ds-icon-star
        [size]="Size.MediumLarge"
        [type]="isFavorite() ? Color.Amber : Color.GrayLight"
        [clickable]="false"
      />
    </button>
  `,
  host: { class: 'inline-flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StarButtonComponent {
  readonly isFavorite = input.required<boolean>();
  /** The row's name: read out, all stars would be called the same. */
  readonly subject = input.required<string>();

  readonly toggleFavorite = output();

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentFgColor;
}
