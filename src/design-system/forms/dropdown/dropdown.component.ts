import type { AfterContentInit } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  contentChildren,
  effect,
  forwardRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { DsComponentTypes, DsOverlayPosition, OverlayScrollStrategy } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlBase } from '../control/form-control-base';
import { DsInputComponent } from '../input/input.component';
import type { DsDropdownChoice } from './dropdown-item.component';
import { DsDropdownItemComponent } from './dropdown-item.component';

/** The single-choice select. Its choices are the `ds-dropdown-item` elements directly inside it. */
@Component({
  selector: 'ds-dropdown',
  imports: [
    DsInputComponent,
    DsOverlayComponent,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
    TranslatePipe,
  ],
  templateUrl: './dropdown.component.html',
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DsDropdownComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsDropdownComponent extends FormControlBase<unknown> implements AfterContentInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  /** The placeholder stands in for an absent label, not for an empty one. */
  readonly label = input<string | null | undefined>('');
  readonly placeholder = input<string | null | undefined>('');
  readonly error = input<string | null | undefined>(null);
  readonly hasBottomLine = input(true);
  readonly overlayPosition = input(DsOverlayPosition.Fit);
  readonly scrollStrategy = input(OverlayScrollStrategy.Block);
  readonly maxHeight = input(200);
  /** 0 takes the width of the field. */
  readonly width = input(0);
  readonly inputBackgroundClass = input('bg-qy-input-background');
  readonly inputBorderClass = input('rounded-md border border-solid border-qy-border-inner');
  readonly showLockWhenDisabled = input(false);
  // Callers bind these, but they change nothing.
  readonly type = input(DsComponentTypes.Primary);
  readonly inputShadowClass = input('shadow-sm');
  readonly showSelectedItemPrefix = input(false);
  readonly hasValidityIcon = input(false);
  readonly isValid = input(true);
  readonly hasError = input(false);

  readonly selectChange = output<DsDropdownChoice>();

  /** The value of the control. Its item may still be missing, or gone. */
  readonly currentValue = signal<unknown>(null);
  override readonly value = this.currentValue;
  readonly selectedItem = signal<DsDropdownChoice | null>(null);
  /** The item that the arrow keys go on from. */
  private keyboardSelectedIndex = -1;

  private readonly items = contentChildren(DsDropdownItemComponent);
  private readonly trigger = viewChild.required(OverlayTriggerForDirective);

  protected readonly Icon = DsIconType;
  protected readonly fieldWidth = signal(0);

  constructor() {
    super();
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(() => this.fieldWidth.set(this.host.offsetWidth));
      observer.observe(this.host);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  ngAfterContentInit(): void {
    let isFirstList = true;
    effect(
      onCleanup => {
        const subscriptions = this.items().map(item =>
          item.selected.subscribe(choice => this.choose(choice)),
        );
        onCleanup(() => subscriptions.forEach(subscription => subscription.unsubscribe()));
        untracked(() => this.restore(!isFirstList));
        isFirstList = false;
      },
      { injector: this.injector },
    );
  }

  override writeValue(value: unknown): void {
    super.writeValue(value);
    if (value == null) {
      this.selectedItem.set(null);
      this.markSelected(null);
      this.keyboardSelectedIndex = -1;
    } else {
      this.showItemOf(value);
    }
  }

  protected handleKey(event: KeyboardEvent): void {
    if (this.disabled()) return;
    switch (event.key) {
      case 'Enter':
        // Else the side panel around the dropdown would take it as its own.
        event.stopPropagation();
        if (this.trigger().isOpen) this.trigger().close();
        else this.trigger().open();
        break;
      case 'Tab':
        this.trigger().close();
        return;
      case 'ArrowUp':
        if (this.keyboardSelectedIndex > 0) this.chooseAt(this.keyboardSelectedIndex - 1);
        break;
      case 'ArrowDown':
        this.chooseAt(this.keyboardSelectedIndex + 1);
        break;
      default:
        if (!this.chooseByLetter(event)) return;
    }
    event.preventDefault();
  }

  /** Once the panel has its place: before that the whole list counts as out of sight. */
  protected scrollToSelected(): void {
    afterNextRender(() => this.items()[this.keyboardSelectedIndex]?.scrollIntoView('nearest'), {
      injector: this.injector,
    });
  }

  private choose(choice: DsDropdownChoice): void {
    this.onTouched();
    this.selectedItem.set(choice);
    this.currentValue.set(choice.value);
    this.markSelected(choice.value);
    this.report(choice);
  }

  /** A disabled item refuses, but the next arrow press goes on from it. */
  private chooseAt(index: number): void {
    const item = this.items()[index];
    if (!item) return;
    this.keyboardSelectedIndex = index;
    item.selectElement();
    item.scrollIntoView('start');
  }

  /** Every press is a search of its own. Shortcuts and named keys are none. */
  private chooseByLetter({ key, ctrlKey, metaKey, altKey }: KeyboardEvent): boolean {
    if (key.length !== 1 || ctrlKey || metaKey || altKey) return false;
    const letter = key.toLowerCase();
    const index = this.items().findIndex(
      item => !item.disabled() && item.text().toLowerCase().startsWith(letter),
    );
    this.chooseAt(index);
    return index >= 0;
  }

  /** Shows the value again after the items came or changed. */
  private restore(isReported: boolean): void {
    const value = this.currentValue();
    const choice = value ? this.showItemOf(value) : null;
    if (choice && isReported) this.report(choice);
  }

  private showItemOf(value: unknown): DsDropdownChoice | null {
    const item = this.items().find(candidate => candidate.value() === value);
    if (!item) return null;
    const choice = {
      value,
      label: item.label(),
      icon: item.icon(),
      image: item.image(),
      isLabelTranslatable: item.isLabelTranslatable(),
    };
    this.selectedItem.set(choice);
    this.markSelected(value);
    return choice;
  }

  private markSelected(value: unknown): void {
    this.items().forEach((item, index) => {
      const isSelected = value !== null && item.value() === value;
      item.isSelected.set(isSelected);
      if (isSelected) this.keyboardSelectedIndex = index;
    });
  }

  private report(choice: DsDropdownChoice): void {
    this.onChange(choice.value);
    this.selectChange.emit(choice);
  }
}
