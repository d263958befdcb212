import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { DsIconPlusCircleComponent } from '@design-system/icons/family/ds-icon-plus-circle.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Asks for the next entries of a list, once at a time. */
@Component({
  selector: 'reporting-load-more-button',
  imports: [DsIconPlusCircleComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="flex min-h-10 items-center gap-1.5 text-sm"
      [class]="loading() ? 'cursor-wait' : 'cursor-pointer'"
      [attr.aria-disabled]="loading()"
      (click)="loading() || handleClick.emit()"
    >
      <ds-icon-plus-circle [type]="Color.Blue" [size]="Size.Medium" [clickable]="false" />
      {{ 'action.loadMore' | translate }}
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadMoreButtonComponent {
  readonly loading = input(false, { transform: booleanAttribute });

  readonly handleClick = output();

  protected readonly Color = DsComponentFgColor;
  protected readonly Size = DsComponentSize;
}
