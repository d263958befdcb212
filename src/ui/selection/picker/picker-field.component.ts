import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  TemplateRef,
  afterNextRender,
  computed,
  contentChild,
  contentChildren,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconSearchComponent } from '@design-system/icons/family/ds-icon-search.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import {
  DsComponentSize,
  DsComponentTypes,
  DsOverlayPosition,
  OverlayScrollStrategy,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterSearchComponent } from '../../filter/search/filter-search.component';
import { LoadErrorComponent } from '../../table/load-error/load-error.component';
import { PickerRowDirective } from './picker-row.directive';

/** What the closed field shows of the chosen record. */
export interface PickerChoice {
  label: string;
  /** The label is a translation key. */
  isLabelTranslatable?: boolean;
  image?: string;
  /** Shown only without an image. */
  icon?: DsIconType;
}

const OPENING_KEYS: ReadonlySet<string> = new Set(['Enter', ' ', 'ArrowDown', 'ArrowUp']);

let lastId = 0;

/**
 * The face of all pickers: a field that opens a panel with a search field and the projected template of rows. The
 * rows (`pickerRow`) exist only while the panel is open, a tap on one closes it.
 */
@Component({
  selector: 'ui-picker-field',
  imports: [
    ClickStopPropagationDirective,
    DsIconSearchComponent,
    DsInputComponent,
    DsLoadingRectangleComponent,
    DsOverlayComponent,
    FilterSearchComponent,
    LoadErrorComponent,
    NgTemplateOutlet,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
    TranslatePipe,
  ],
  templateUrl: './picker-field.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickerFieldComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly choice = input.required<PickerChoice | null>();
  readonly disabled = input.required<boolean>();
  /** The placeholder stands in for an absent label, not for an empty one. */
  readonly label = input<string | null | undefined>('');
  readonly placeholder = input<string | null | undefined>('');
  readonly error = input<string | null | undefined>(null);
  readonly isValid = input(true);
  readonly hasBottomLine = input(true);
  readonly touched = model(false);
  readonly overlayPosition = input(DsOverlayPosition.Fit);
  readonly scrollStrategy = input(OverlayScrollStrategy.Block);
  readonly maxHeight = input<number | null>(null);
  readonly panelClasses = input('');
  /** There are no rows, which only says that nothing was found when they neither load nor failed. */
  readonly isEmpty = input(false);
  readonly isLoading = input(false);
  readonly hasFailed = input(false);
  /** Whether the panel opens with the last search text again. */
  readonly keepsSearch = input(true);

  readonly search = output<string>();
  readonly opened = output();
  /** What failed is to be asked for again. */
  readonly refresh = output();
  readonly focusLeft = output();

  private readonly trigger = viewChild.required(OverlayTriggerForDirective);
  private readonly searchField = viewChild.required(FilterSearchComponent);
  private readonly dialog = viewChild.required<string, ElementRef<HTMLElement>>('dialog', {
    read: ElementRef,
  });
  protected readonly rows = contentChild.required<TemplateRef<unknown>>(TemplateRef);
  private readonly rowItems = contentChildren(PickerRowDirective, { descendants: true });
  protected readonly activeRow = computed(() => this.rowItems().find(row => row.isActive()));

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly bars = [1, 2, 3, 4, 5, 6];
  protected readonly panelId = `ui-picker-panel-${++lastId}`;
  protected readonly listId = `ui-picker-list-${lastId}`;
  protected readonly overlayShown = signal(false);
  /** Whether the field was last used by finger. */
  protected isTouched = false;
  protected readonly fieldWidth = signal(0);
  /** Long labels would make the panel wider than the field. */
  protected readonly panelWidth = computed(() =>
    this.overlayPosition() === DsOverlayPosition.Fit ? this.fieldWidth() : null,
  );

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(() => this.fieldWidth.set(this.host.offsetWidth));
      observer.observe(this.host);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  /** Gives nothing back: `false`, as an assignment in the template would, keeps the focus from the field. */
  protected notePointer({ pointerType }: PointerEvent): void {
    this.isTouched = pointerType === 'touch';
  }

  protected openByKey(event: KeyboardEvent): void {
    this.isTouched = false;
    if (this.disabled() || !OPENING_KEYS.has(event.key)) return;
    // Else Enter would submit the form around the field.
    event.preventDefault();
    event.stopPropagation();
    // A key that is held down has just chosen an entry.
    if (!event.repeat) this.trigger().open();
  }

  protected handleShowed(): void {
    this.overlayShown.set(true);
    if (!this.keepsSearch()) this.searchField().empty();
    afterNextRender(() => this.focusPanel(), { injector: this.injector });
    this.opened.emit();
  }

  protected handleKey(event: KeyboardEvent): void {
    switch (event.key) {
      case 'ArrowDown':
        this.moveBy(1);
        break;
      case 'ArrowUp':
        this.moveBy(-1);
        break;
      case 'Enter':
        this.activeRow()?.choose();
        break;
      case 'Tab':
        // Closing gives the focus back to the field, from where the key goes on.
        this.trigger().close();
        return;
      default:
        return;
    }
    event.preventDefault();
    event.stopPropagation();
  }

  /** Under a finger the keyboard of the phone would cover the list. */
  protected focusPanel(): void {
    if (this.isTouched) this.dialog().nativeElement.focus({ preventScroll: true });
    else this.searchField().focus();
  }

  private moveBy(step: number): void {
    const rows = this.rowItems();
    const active = this.activeRow();
    const next = rows[active ? rows.indexOf(active) + step : 0];
    if (!next) return;
    active?.isActive.set(false);
    next.isActive.set(true);
    next.scrollIntoView();
  }
}
