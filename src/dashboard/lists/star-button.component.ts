import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { DsIconStarComponent } from '@design-system/icons/family/ds-icon-star.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Marks a row as a favourite. While it is locked it keeps the focus, and its clicks still don't reach the row. */
@Component({
  selector: 'dashboard-star-button',
  imports: [DsIconStarComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="relative flex rounded-full after:absolute after:-inset-2"
      [class]="disabled() ? 'cursor-wait' : 'cursor-pointer'"
      [attr.aria-label]="
        (isFavorite() ? 'holdings.table.removeFavorite' : 'holdings.table.addFavorite') | translate
      "
      [attr.aria-disabled]="disabled() || null"
      (click)="press()"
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
  readonly disabled = input(false, { transform: booleanAttribute });

  readonly toggleFavorite = output();

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentFgColor;

  protected press(): void {
    if (!this.disabled()) this.toggleFavorite.emit();
  }
}
