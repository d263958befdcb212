import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AllocationComponent } from './allocation.component';
import { DetailNameComponent } from './detail-name.component';
import type { DetailSubject } from './detail-subject';

/** One entry of a row's details on narrow windows. What is marked `detailAction` stands in its head. */
@Component({
  selector: 'dashboard-detail-card',
  imports: [AllocationComponent, DetailNameComponent],
  template: `
    <div
      class="border-qy-border-inner large-text:flex-wrap flex min-h-11 items-center gap-3 border-b text-sm"
    >
      <dashboard-detail-name class="mr-auto" [subject]="subject()" />
      <dashboard-allocation [value]="allocation()" />
      <ng-content select="[detailAction]" />
    </div>
    <div class="py-1"><ng-content /></div>
  `,
  host: { class: 'border-qy-border-outer block rounded-lg border px-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailCardComponent {
  readonly subject = input.required<DetailSubject>();
  readonly allocation = input<number | null>();
}
