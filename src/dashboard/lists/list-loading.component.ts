import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';

/** Stands in for the rows of a list until the first ones come: an empty page would say that there are none. */
@Component({
  selector: 'dashboard-list-loading',
  imports: [DsLoadingSpinnerComponent],
  template: `<ds-loading-spinner [size]="Size.Large" [color]="Color.Blue" />`,
  host: { class: 'flex justify-center py-12' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListLoadingComponent {
  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;
}
