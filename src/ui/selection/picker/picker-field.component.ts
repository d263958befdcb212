import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  TemplateRef,
  afterNextRender,
  computed,
  contentChild,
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

/** What the closed field shows of the chosen record. */
export interface PickerChoice {
  label: string;
  /** The label is a translation key. */
  isLabelTranslatable?: boolean;
  image?: string;
  /** Shown only without an image. */
  icon?: DsIconType;
}

/**
 * The face of all pickers: a field that opens a panel with a search field and the projected template of rows. The
 * rows exist only while the panel is open, a tap on one closes it.
 */
@Component({
  selector: 'ui-picker-field',
  imports: [
    ClickStopPropagationDirective,
    DsIconSearchComponent,
    DsInputComponent,
    DsOverlayComponent,
    FilterSearchComponent,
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
  /** Says in place of the rows that there are none. */
  readonly isEmpty = input(false);
  /** Whether the panel opens with the last search text again. */
  readonly keepsSearch = input(true);

  readonly search = output<string>();
  readonly opened = output();
  readonly focusLeft = output();

  private readonly trigger = viewChild.required(OverlayTriggerForDirective);
  private readonly searchField = viewChild.required(FilterSearchComponent);
  protected readonly rows = contentChild.required<TemplateRef<unknown>>(TemplateRef);

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly overlayShown = signal(false);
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

  /** Enter is left to the form around the field. */
  protected openByKey(event: Event): void {
    event.preventDefault();
    if (!this.disabled()) this.trigger().open();
  }

  protected handleShowed(): void {
    this.overlayShown.set(true);
    if (!this.keepsSearch()) this.searchField().empty();
    this.opened.emit();
  }
}
