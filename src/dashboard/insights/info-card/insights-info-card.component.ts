import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsComponentCorner } from '@design-system/tokens/tokens';

/** The frame of all cards of the insights. A line parts header and content where there is content. */
@Component({
  selector: 'dashboard-insights-info-card',
  imports: [DsCardBodyComponent, DsCardComponent, DsCardHeaderComponent],
  template: `
    <ds-card paddingClass="p-0" shadowRawCssClasses="" [corners]="Corner.RoundedXl" [hasFullHeight]="true">
      <div class="group flex h-full min-h-0 flex-col p-4">
        <ds-card-header
          class="border-qy-border-outer border-solid group-has-[.insights-content:not(:empty)]:border-b"
          [paddingClass]="null"
          [hasBorder]="false"
        >
          <ng-content select="[insightsHeader]" />
        </ds-card-header>
        <ds-card-body [class.h-full]="isContentCentered()" [paddingClass]="null">
          <div
            class="insights-content w-full"
            [class]="isContentCentered() ? 'flex h-full flex-col justify-center' : ''"
          >
            <ng-content select="[insightsContent]" />
          </div>
        </ds-card-body>
      </div>
    </ds-card>
  `,
  host: { class: 'block h-full min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsInfoCardComponent {
  readonly isContentCentered = input(false, { transform: booleanAttribute });

  protected readonly Corner = DsComponentCorner;
}
