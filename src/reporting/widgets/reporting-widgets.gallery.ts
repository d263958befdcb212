import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { LoadMoreButtonComponent } from './load-more-button.component';
import { ReportingNumberComponent } from './number.component';
import { SimulatedPointerComponent } from './simulated-pointer.component';
import { ReportingStatusComponent } from './status.component';

/** The small parts of the tax pages, for the component page of the development build. */
@Component({
  selector: 'app-gallery-reporting-widgets',
  imports: [
    LoadMoreButtonComponent,
    ReportingNumberComponent,
    ReportingStatusComponent,
    SimulatedPointerComponent,
  ],
  template: `
    @for (status of statuses; track status) {
      <reporting-status [status]="status" />
    }
    <div class="flex flex-wrap gap-6">
      <reporting-optimization-lockable-number tooltipPrefixText="Gain" [value]="1234.5678" />
      <reporting-optimization-lockable-number
        [value]="-80.25"
        [iconType]="Icon.CASH"
        [valueNgClass]="{ 'text-qy-theme-fg-red': true }"
      />
      <reporting-optimization-lockable-number valueType="number" [value]="42" />
    </div>
    <div class="flex gap-6">
      <reporting-load-more-button (handleClick)="value.set(value() + 100)" />
      <reporting-load-more-button loading />
    </div>
    <div class="bg-qy-theme-bg-blue-light mt-4 mb-12 flex h-4 rounded-lg">
      @for (place of places; track place) {
        <reporting-simulated-pointer class="mt-6 h-0 w-0" [style.marginLeft]="place" [value]="value()" />
      }
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingWidgetsGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly statuses = [
    CalculationStatus.COMPLETED,
    CalculationStatus.PROCESSING,
    CalculationStatus.ERROR,
  ];
  protected readonly places = ['2%', '90%'];
  protected readonly value = signal(200);
}
