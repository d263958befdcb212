import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { Breakpoint } from '@core/vocabulary/layout';
import type { QuickOptimizerMode } from '@data/tax/optimization/quick-optimizer-selection';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconChevronDownComponent } from '@design-system/icons/family/ds-icon-chevron-down.component';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { DsComponentTypes, DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { ModalEventAction } from '@ui/modal/modal-event';
import { ModalService } from '@ui/modal/modal.service';
import { OptionsModalComponent } from '@ui/modal/options-modal/options-modal.component';
import type { QuickOptimizerItem } from './quick-optimizer-items';

const title = 'quickOptimizer.buttonLabel';

/** Lets the user choose by what rule the server suggests a sale. The mode that is shown can be chosen again. */
@Component({
  selector: 'optimization-quick-optimizer',
  imports: [
    BadgeComponent,
    DsButtonComponent,
    DsIconChevronDownComponent,
    DsOverlayComponent,
    MenuDirective,
    OverlayTriggerForDirective,
    TranslatePipe,
  ],
  template: `
    <ds-button
      fullWidth
      [type]="Type.Primary"
      [horizontalPadding]="12"
      [iconType]="Icon.BEAKER"
      [disabled]="disabled()"
      [overlayTriggerFor]="panel"
      [overlayPosition]="Position.Right"
      [triggerDisabled]="disabled() || !isDesktop()"
      (handleClick)="openSheet()"
    >
      <span class="truncate">{{ selectedItem()?.label ?? title | translate }}</span>
      <ds-icon-chevron-down class="color-auto" [type]="undefined" [disabled]="disabled()" />
    </ds-button>
    <ds-overlay #panel>
      <ng-template #lazyContent>
        <ul dsMenu class="divide-qy-border-outer w-[280px] divide-y">
          @for (item of itemsByCountry(); track item.value) {
            <li role="none">
              <button
                type="button"
                role="menuitemradio"
                class="hover:bg-qy-app-background flex w-full cursor-pointer flex-col gap-1 px-4 py-3 text-left -outline-offset-2"
                [attr.aria-checked]="item.value === value()"
                (click)="selectItem.emit(item.value)"
              >
                <ui-badge [label]="item.label | translate" [icon]="item.icon" />
                <span class="text-sm">{{ item.description | translate }}</span>
              </button>
            </li>
          }
        </ul>
      </ng-template>
    </ds-overlay>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuickOptimizerComponent {
  private readonly modalService = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  readonly items = input.required<readonly QuickOptimizerItem[]>();
  /** In any letter case. Without one every mode is offered. */
  readonly userCountry = input<string | null>();
  readonly value = input<QuickOptimizerMode | null>();
  /** The widest window that shows a sheet instead of a panel. */
  readonly mobileBreakpoint = input<number>(Breakpoint.TabletMd);
  readonly disabled = input(false);

  readonly selectItem = output<QuickOptimizerMode>();

  protected readonly Icon = DsIconType;
  protected readonly Position = DsOverlayPosition;
  protected readonly Type = DsComponentTypes;
  protected readonly title = title;

  protected readonly isDesktop = computed(() => this.windowWidth() > this.mobileBreakpoint());
  protected readonly selectedItem = computed(() => this.items().find(({ value }) => value === this.value()));
  protected readonly itemsByCountry = computed(() => {
    const country = this.userCountry()?.toLowerCase();
    return this.items().filter(({ countriesExcluded }) => !countriesExcluded?.some(code => code === country));
  });

  protected openSheet(): void {
    if (this.isDesktop()) return;
    this.modalService
      .open(OptionsModalComponent, {
        options: this.itemsByCountry(),
        title,
        selectedOptionValue: this.value(),
        mode: 'two-line',
      })
      .fromModal$.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ action, data }) => {
        const mode = this.items().find(({ value }) => value === data?.selectedOptionValue)?.value;
        if (action === ModalEventAction.SUBMIT && mode) this.selectItem.emit(mode);
      });
  }
}
