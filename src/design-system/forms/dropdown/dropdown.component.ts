import type { AfterContentInit } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  contentChildren,
  effect,
  forwardRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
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
import { DsDropdownItemComponent, DsDropdownList } from './dropdown-item.component';

let lastId = 0;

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
    { provide: DsDropdownList, useExisting: forwardRef(() => DsDropdownComponent) },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsDropdownComponent
  extends FormControlBase<unknown>
  implements AfterContentInit, DsDropdownList
{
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
  readonly opened = output();

  private readonly items = contentChildren(DsDropdownItemComponent);
  private readonly trigger = viewChild.required(OverlayTriggerForDirective);

  /** The value of the control. Its item may still be missing, or gone. */
  readonly currentValue = signal<unknown>(null);
  override readonly value = this.currentValue;
  private readonly currentItem = computed(() => {
    const value = this.currentValue();
    return value == null ? undefined : this.items().find(item => item.value() === value);
  });
  /** Follows its item, whose label changes with the language. A value without an item leaves the last choice. */
  readonly selectedItem = linkedSignal<
    { isEmpty: boolean; choice?: DsDropdownChoice },
    DsDropdownChoice | null
  >({
    source: () => ({ isEmpty: this.currentValue() == null, choice: this.currentItem()?.choice() }),
    computation: ({ isEmpty, choice }, previous) => (isEmpty ? null : (choice ?? previous?.value ?? null)),
  });
  /** The item that the arrow keys go on from. */
  private readonly keyboardSelectedIndex = linkedSignal<
    { items: readonly DsDropdownItemComponent[]; choice: DsDropdownChoice | null },
    number
  >({
    source: () => ({ items: this.items(), choice: this.selectedItem() }),
    computation: ({ items, choice }, previous) => {
      if (!choice) return -1;
      const index = items.map(item => item.value()).lastIndexOf(choice.value);
      return index < 0 ? (previous?.value ?? -1) : index;
    },
  });
  readonly activeItem = computed(() => this.items()[this.keyboardSelectedIndex()] ?? null);

  protected readonly Icon = DsIconType;
  protected readonly fieldWidth = signal(0);
  protected readonly listId = `ds-dropdown-list-${++lastId}`;
  protected readonly isOpen = signal(false);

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
        // New items get their values and labels only as the page is drawn.
        if (!isFirstList) afterNextRender(() => this.reportAgain(), { injector: this.injector });
        isFirstList = false;
      },
      { injector: this.injector },
    );
  }

  protected handleKey(event: KeyboardEvent): void {
    if (this.disabled()) return;
    switch (event.key) {
      case 'Enter':
      case ' ':
        // Else the side panel around the dropdown would take it as its own.
        event.stopPropagation();
        if (event.repeat) break;
        if (this.trigger().isOpen) this.trigger().close();
        else this.trigger().open();
        break;
      case 'Tab':
        this.trigger().close();
        return;
      case 'ArrowUp':
      case 'ArrowDown':
        if (this.trigger().isOpen)
          this.chooseAt(this.keyboardSelectedIndex() + (event.key === 'ArrowUp' ? -1 : 1));
        else this.trigger().open();
        break;
      case 'Home':
        this.chooseAt(0);
        break;
      case 'End':
        this.chooseAt(this.items().length - 1);
        break;
      default:
        if (!this.chooseByLetter(event)) return;
    }
    event.preventDefault();
  }

  /** Once the panel has its place: before that the whole list counts as out of sight. */
  protected handleShowed(): void {
    this.isOpen.set(true);
    this.opened.emit();
    afterNextRender(() => this.activeItem()?.scrollIntoView('nearest'), { injector: this.injector });
  }

  private choose(choice: DsDropdownChoice): void {
    this.onTouched();
    this.currentValue.set(choice.value);
    this.selectedItem.set(choice);
    this.report(choice);
  }

  /** A disabled item refuses, but the next arrow press goes on from it. */
  private chooseAt(index: number): void {
    const item = this.items()[index];
    if (!item) return;
    this.keyboardSelectedIndex.set(index);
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

  private reportAgain(): void {
    const choice = this.currentItem()?.choice();
    if (choice?.value) this.report(choice);
  }

  private report(choice: DsDropdownChoice): void {
    this.onChange(choice.value);
    this.selectChange.emit(choice);
  }
}
