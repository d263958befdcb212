import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';

/**
 * The card of a setup page with its one button: at the end of the card, on phones in a bar at the edge of the screen
 * where the thumb is.
 */
@Component({
  selector: 'user-setup-card',
  imports: [DsCardBodyComponent, DsCardComponent, NgTemplateOutlet],
  template: `
    <ds-card>
      <ds-card-body paddingClass="px-4 py-6 phablet:px-12 phablet:py-10">
        <ng-content />
        @if (!isPhone()) {
          <div class="mx-auto mt-8 w-full max-w-[330px]">
            <ng-container [ngTemplateOutlet]="button()" />
          </div>
        }
      </ds-card-body>
    </ds-card>
    @if (isPhone()) {
      <!-- Keeps the end of the card clear of the bar. -->
      <div class="h-20"></div>
      <div
        class="border-qy-border-outer bg-qy-card-background fixed inset-x-0 bottom-0 z-10 border-t px-4 pt-3 pb-[max(12px,env(safe-area-inset-bottom))]"
      >
        <ng-container [ngTemplateOutlet]="button()" />
      </div>
    }
  `,
  host: { class: 'mx-auto block w-full max-w-[560px]' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetupCardComponent {
  readonly windowWidth = input.required<number>();
  readonly button = input.required<TemplateRef<unknown>>();

  protected readonly isPhone = computed(() => this.windowWidth() <= Breakpoint.Phablet.valueOf());
}
