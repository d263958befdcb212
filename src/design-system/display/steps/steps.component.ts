/*
 * Draws one column for each step, with a label above a bar. Two values are derived from the
 * inputs: the class that sets the number of columns and the index of the selected step. The
 * template compares each step's own index with the latter, so lower ones are done, the equal one
 * is current and higher ones are coming. Nothing is stored or reported here: to move on, the owner
 * passes another selected step.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DsIconCheckCircleComponent } from '@design-system/icons/family/ds-icon-check-circle.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** One step of a sequence. Its label is a translation key and unique among the steps. */
export interface DsStep {
  /**
   * Serves both as the key of the template's loop and as what the selected step is found by.
   */
  label: string;
}

/** Shows where the user stands in a sequence: done, current and coming steps. */
@Component({
  selector: 'ds-steps',
  imports: [DsIconCheckCircleComponent, TranslatePipe],
  template: `
    <div class="grid gap-1.5" [class]="columns()">
      @for (step of steps(); track step.label; let index = $index) {
        @let isDone = index < activeIndex();
        @let isActive = index === activeIndex();
        <div class="min-w-0" [attr.aria-current]="isActive ? 'step' : null">
          <div
            class="mb-1 flex items-center gap-1 text-xs large-text:text-[min(0.75rem,4vw/var(--text-zoom))] select-none"
            [class.text-qy-theme-fg-gray-light]="isDone"
            [class.font-medium]="isActive"
            [class.text-qy-theme-fg-gray-dark]="!isDone && !isActive"
          >
            @if (isDone) {
              <ds-icon-check-circle [size]="Size.SmallMedium" [type]="Color.GrayLight" [clickable]="false" />
            }
            <span class="truncate">{{ step.label | translate }}</span>
          </div>
          <div
            class="h-1 w-full bg-qy-theme-bg-gray-light"
            [class.bg-qy-theme-bg-green-light]="isDone"
            [class]="isActive ? 'bg-qy-theme-bg-green rounded-r-md' : null"
          ></div>
        </div>
      }
    </div>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsStepsComponent {
  readonly steps = input.required<readonly DsStep[]>();
  readonly selectedStep = input.required<DsStep>();

  /**
   * A template reaches only the members of its class, so the enums it names are held here.
   */
  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentFgColor;
  /** For the class scanner: grid-cols-1 grid-cols-2 grid-cols-3 grid-cols-4 grid-cols-5 grid-cols-6 grid-cols-7 */
  protected readonly columns = computed(() => `grid-cols-${this.steps().length}`);
  /**
   * Compares labels, not objects, so a fresh object with the same label matches too. Among
   * Connect, Import and Report a selected Report gives 2, which makes 0 and 1 done. An unknown
   * label gives -1, which no index equals or falls below, so all steps are coming.
   */
  protected readonly activeIndex = computed(() =>
    this.steps().findIndex(step => step.label === this.selectedStep().label),
  );
}
