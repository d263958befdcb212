import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** The frame of a settings card: tells in its header that a change is being saved. */
@Component({
  selector: 'user-settings-card',
  imports: [
    DsCardBodyComponent,
    DsCardComponent,
    DsCardHeaderComponent,
    DsLoadingRectangleComponent,
    DsLoadingSpinnerComponent,
    TranslatePipe,
  ],
  template: `
    <ds-card>
      <ds-card-header>
        <h2 class="font-semibold">{{ headingKey() | translate }}</h2>
        @if (pending()) {
          <ds-loading-spinner [size]="Size.Small" />
        }
      </ds-card-header>
      <ds-card-body overflowClass="">
        @if (loading()) {
          <div class="flex flex-col gap-5">
            @for (row of rows(); track row) {
              <ds-loading-rectangle rawCssClasses="h-14" [width]="FullWidth" [height]="Size.Zero" />
            }
          </div>
        } @else {
          <ng-content />
        }
      </ds-card-body>
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsCardComponent {
  readonly headingKey = input.required<string>();
  readonly pending = input(false);
  /** Shows placeholders. */
  readonly loading = input(false);
  readonly placeholders = input(0);

  protected readonly rows = computed(() => Array.from({ length: this.placeholders() }, (_, row) => row));

  protected readonly Size = DsComponentSize;
  protected readonly FullWidth = DsComponentSizeExtended.Full;
}
