/*
 * Lets a form hold a transaction's label: a badge shows the value, and a click on it opens a
 * searchable list in an overlay. The chosen label closes the panel, updates the value signal and
 * is reported to the form, in that order. What is shown differs from what is stored, since a mere
 * deposit or withdrawal appears as unlabeled while the form keeps it. On mobile the same list
 * fills the screen. In the template, panel means the overlay element itself, not the signal of
 * that name in the class.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { FormControlBase } from '@design-system/forms/control/form-control-base';
import { DsIconBanComponent } from '@design-system/icons/family/ds-icon-ban.component';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayPosition, OverlayScrollStrategy } from '@design-system/tokens/tokens';
import { LABEL_GROUPS, isUnlabeled } from './label-options';
import { TransactionLabelBadgeComponent } from './transaction-label-badge.component';
import { TransactionLabelListComponent } from './transaction-label-list.component';
import { TransactionLabelSelectorButtonComponent } from './transaction-label-selector-button.component';

/** The label of a transaction as a field of a form. */
@Component({
  selector: 'transaction-label-picker',
  imports: [
    DsIconBanComponent,
    DsOverlayComponent,
    OverlayTriggerForDirective,
    TransactionLabelBadgeComponent,
    TransactionLabelListComponent,
    TransactionLabelSelectorButtonComponent,
  ],
  template: `
    <div
      class="relative isolate flex min-w-0 items-center gap-1 before:absolute before:-inset-x-1 before:-inset-y-2 before:-z-1"
      [class.cursor-pointer]="!disabled()"
      [overlayTriggerFor]="panel"
      [overlayPosition]="Position.Right"
      [scrollStrategy]="isMobile() ? ScrollStrategy.Block : ScrollStrategy.Reposition"
      [isMobileFullScreenOverlay]="isMobile()"
      [triggerDisabled]="disabled()"
      (showed)="isOpen.set(true)"
      (hidden)="isOpen.set(false)"
    >
      <transaction-label-badge
        [label]="shownLabel()"
        [clickable]="!disabled()"
        [hasExclamation]="showExclamationForUnlabeled()"
      />
      @if (!disabled()) {
        <transaction-label-selector-button [label]="shownLabel()" [isLabelSelectorOpen]="isOpen()" />
      } @else if (!showExclamationForUnlabeled()) {
        <ds-icon-ban [type]="undefined" class="text-qy-theme-fg-gray" />
      }
    </div>
    <ds-overlay
      #panel
      [closeOnClick]="false"
      [borderCssClasses]="isMobile() ? '' : 'rounded-lg'"
      [rawCssClasses]="isMobile() ? 'h-full w-full' : 'shadow-overlay'"
    >
      <ng-template #lazyContent>
        <transaction-label-list
          [hasDescriptions]="true"
          [title]="title()"
          [labels]="labels()"
          [isFullScreen]="isMobile()"
          (choose)="choose($event)"
          (leave)="panel.close()"
        />
      </ng-template>
    </ds-overlay>
  `,
  providers: [
    {
      provide: NG_VALUE_ACCESSOR,
      useExisting: forwardRef(() => TransactionLabelPickerComponent),
      multi: true,
    },
  ],
  host: { class: 'flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLabelPickerComponent extends FormControlBase<TransactionLabel | null | undefined> {
  /** Heads the list where it fills a phone's screen. */
  readonly title = input('');
  /**
   * These three switches each remove a whole direction from the list. They do not touch the
   * current value, which may have a direction that is no longer offered.
   */
  readonly showInOutLabels = input(true);
  readonly showInLabels = input(true);
  readonly showOutLabels = input(true);
  /** A missing label looks like something to mend; without this, a locked picker says that it is locked. */
  readonly showExclamationForUnlabeled = input(true);

  /**
   * The label as the form knows it, including hidden ones that the badge does not name.
   */
  readonly value = signal<TransactionLabel | null | undefined>(null);

  /**
   * Can be read only once the view exists. That holds for choose, which is called from the list
   * inside this panel.
   */
  protected readonly panel = viewChild.required(DsOverlayComponent);
  /**
   * One signal decides the scroll strategy, the full screen overlay, the panel's styling and the
   * list's layout, so they switch together. With requireSync the observable has to emit at once on
   * subscription, otherwise creating the component throws.
   */
  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });
  protected readonly isOpen = signal(false);

  /**
   * Turns labels that count as none into null for the badge and the button. For deposit the badge
   * shows the unlabeled text, yet value still holds deposit.
   */
  protected readonly shownLabel = computed(() => (isUnlabeled(this.value()) ? null : this.value()));
  /**
   * Filtering keeps the order of the groups: both ways, then in, then out. With showInLabels off,
   * the both-ways labels are followed directly by the outgoing ones.
   */
  protected readonly labels = computed(() => {
    // Keyed by direction, so each label looks up its own switch.
    const isOffered = {
      [TransactionTypeDirection.InAndOutflow]: this.showInOutLabels(),
      [TransactionTypeDirection.Inflow]: this.showInLabels(),
      [TransactionTypeDirection.Outflow]: this.showOutLabels(),
    };
    return LABEL_GROUPS.filter(({ direction }) => isOffered[direction]);
  });

  protected readonly Position = DsOverlayPosition;
  protected readonly ScrollStrategy = OverlayScrollStrategy;

  /**
   * The overlay is set not to close on clicks, so that using the search inside keeps it open; a
   * choice therefore has to close it here.
   */
  protected choose(label: TransactionLabel): void {
    this.panel().close();
    this.value.set(label);
    // Setting the signal updates only this component. The form learns of the choice through this
    // call, without which its control would keep the old label.
    this.onChange(label);
  }
}
