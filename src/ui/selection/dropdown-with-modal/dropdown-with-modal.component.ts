import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconChevronDownComponent } from '@design-system/icons/family/ds-icon-chevron-down.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalEventAction } from '../../modal/modal-event';
import { ModalService } from '../../modal/modal.service';

export interface DropdownWithModalItem<Value = unknown> {
  /** A translation key. */
  label: string;
  value: Value;
  icon?: DsIconType;
}

const title = 'holding.sortModal.title';

/** Chooses a sort order: a dropdown where there is room, else a small button that opens a sheet of options. */
@Component({
  selector: 'ui-dropdown-with-modal',
  imports: [
    DsDropdownComponent,
    DsDropdownItemComponent,
    DsIconChevronDownComponent,
    DsIconComponent,
    FormsModule,
    LockedWhileDirective,
    TranslatePipe,
  ],
  template: `
    @if (isWide()) {
      <ds-dropdown
        class="min-h-8"
        inputShadowClass="shadow-none"
        [placeholder]="title | translate"
        [ngModel]="chosenValue()"
        [ngModelOptions]="{ standalone: true }"
        [disabled]="disabled()"
        [inputBackgroundClass]="dropdownInputBackgroundRawClass()"
        [inputBorderClass]="borderColorClass()"
        [width]="dropdownOverlayWidth()"
        [hasBottomLine]="false"
        [showSelectedItemPrefix]="true"
      >
        @for (item of items(); track item.value) {
          <ds-dropdown-item
            [label]="item.label | translate"
            [icon]="item.icon"
            [value]="item.value"
            [isSelected]="item.value === chosenValue()"
            (selected)="choose(item.value)"
          />
        }
      </ds-dropdown>
    } @else {
      <button
        type="button"
        aria-haspopup="dialog"
        [class]="buttonClasses()"
        [attr.aria-label]="(title | translate) + ' ' + (chosenItem()?.label ?? '' | translate)"
        [lockedWhile]="disabled()"
        (click)="openSheet()"
      >
        <ds-icon [iconType]="chosenItem()?.icon ?? Icon.X" [type]="Type.Secondary" />
        <ds-icon-chevron-down class="phablet:inline hidden" [type]="Type.Secondary" />
      </button>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DropdownWithModalComponent<Value = unknown> {
  private readonly modalService = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly breakpoint = toSignal(inject(BreakpointService).breakpoint$, { requireSync: true });

  readonly items = input<readonly DropdownWithModalItem<Value>[]>([]);
  readonly value = input<Value>();
  readonly disabled = input(false);
  /** The widest window that shows the button. */
  readonly mobileBreakPoint = input(Breakpoint.TabletMd);
  readonly dropdownInputBackgroundRawClass = input('bg-qy-theme-bg-white-gray');
  readonly borderColorClass = input('rounded-md border border-qy-theme-border-gray-lighter');
  /** 0 takes the width of the field. */
  readonly dropdownOverlayWidth = input(0);

  readonly selectedItem = output<Value>();

  /** The last choice, also when the owner does not pass it back. */
  protected readonly chosenValue = linkedSignal(this.value);
  protected readonly chosenItem = computed(() =>
    this.items().find(({ value }) => value === this.chosenValue()),
  );
  protected readonly isWide = computed(() => this.breakpoint() > this.mobileBreakPoint());
  protected readonly buttonClasses = computed(() =>
    joinClasses(
      'px-3 max-w-[60px] phablet:max-w-[120px] rounded-lg border border-solid',
      this.borderColorClass(),
      'cursor-pointer h-8 text-sm font-medium flex align-center gap-2',
      // Fingers need more room than that.
      'relative after:absolute after:-inset-1 disabled:cursor-default disabled:opacity-50',
      this.dropdownInputBackgroundRawClass(),
    ),
  );
  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly title = title;

  protected choose(value: Value): void {
    if (value === this.chosenValue()) return;
    this.selectedItem.emit(value);
    this.chosenValue.set(value);
  }

  protected openSheet(): void {
    this.modalService
      .openLazy(
        () =>
          import('../../modal/options-modal/options-modal.component').then(
            file => file.OptionsModalComponent,
          ),
        { options: this.items(), title, selectedOptionValue: this.chosenValue() },
      )
      .fromModal$.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ action, data }) => {
        const value = data?.selectedOptionValue;
        if (action === ModalEventAction.SUBMIT && value) this.choose(value as Value);
      });
  }
}
