import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { OptimizationLoadingItemComponent } from './loading-item.component';
import { UnrealizedRowComponent } from './unrealized-row.component';

/** An asset with an integration and a tranche in both forms, for the component page of the development build. */
@Component({
  selector: 'app-gallery-unrealized-row',
  imports: [BadgeComponent, DsCardComponent, OptimizationLoadingItemComponent, UnrealizedRowComponent],
  template: `
    @for (isMobile of [false, true]; track isMobile) {
      <ds-card shadowRawCssClasses="" [class]="isMobile ? 'w-[360px]!' : 'min-w-[900px]'">
        <optimization-row
          level="asset"
          label="Bitcoin"
          [figures]="figures"
          [isMobile]="isMobile"
          [checkboxState]="isSelected() ? State.CHECKED : State.INTERMEDIATE"
          [isOpen]="isOpen()"
          (toggleRow)="isOpen.set(!isOpen())"
          (selectionChange)="isSelected.set($event)"
          >Bitcoin</optimization-row
        >
        @if (isOpen()) {
          <div class="border-qy-border-inner border-t p-2">
            <ds-card shadowRawCssClasses="">
              @for (level of levels; track level) {
                <optimization-row
                  ticker="BTC"
                  [label]="level"
                  [level]="level"
                  [figures]="figures"
                  [isMobile]="isMobile"
                  [checkboxState]="isSelected() ? State.CHECKED : State.UNCHECKED"
                  [isParentChecked]="isSelected()"
                >
                  <span class="flex items-center justify-between">
                    {{ level }}
                    @if (level === 'tranche') {
                      <ui-badge label="Short-term" />
                    }
                  </span>
                </optimization-row>
              }
            </ds-card>
          </div>
        }
      </ds-card>
      <optimization-loading-item [class]="isMobile ? 'w-[360px]' : 'min-w-[900px]'" [isMobile]="isMobile" />
    }
  `,
  host: { class: 'flex flex-col gap-4 overflow-x-auto' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedRowGalleryComponent {
  protected readonly State = DsCheckedState;
  protected readonly levels = ['integration', 'tranche'] as const;
  protected readonly figures = {
    balance: 0.18857687,
    costBase: 11_585.9,
    marketValue: 7671.36,
    gainLoss: -3914.54,
  };
  protected readonly isOpen = signal(true);
  protected readonly isSelected = signal(false);
}
