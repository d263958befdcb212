import type { OnInit } from '@angular/core';
import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { environment } from '@core/environment/environment';
import { injectEffects } from '@core/state/effects';
import type { DsInputPopup } from '@design-system/forms/input/input.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { Observable } from 'rxjs';
import { Subject, debounce, merge, timer } from 'rxjs';
import { FilterClearIconMode } from '../../vocabulary/filter-clear-icon-mode';

const quietTime = 500;
/** They act on the list, or lead into it. With Shift they lead back, to buttons that the list's load would lock. */
const listKeys: ReadonlySet<string> = new Set(['ArrowDown', 'ArrowUp', 'Enter', 'Tab']);

/** The search field of all lists: one report once the typing stops, none for the same text again. */
@Component({
  selector: 'ui-filter-search',
  imports: [ClickStopPropagationDirective, DsInputComponent, ReactiveFormsModule],
  template: `
    <ds-input
      clickStopPropagation
      autoCompleteType="off"
      [formControl]="field"
      [label]="label()"
      [placeholder]="placeholder()"
      [prefixIcon]="prefixIcon()"
      [hasInitialFocus]="takesFocus()"
      [hasBottomLine]="false"
      [popup]="popup()"
      [clearable]="focused()"
      (focusin)="focusIn($event)"
      (focusout)="focusOut($event)"
      (keydown)="finish($event)"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterSearchComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly app = inject(ApplicationRef);
  private readonly platform = inject(environment).platform;

  readonly label = input('');
  readonly placeholder = input('');
  /** On a phone only for those who use keys: its own keyboard would cover the list. */
  readonly hasInitialFocus = input(true);
  /** Empties the field without a report. */
  // eslint-disable-next-line rxjs-x/finnish -- Named like the other inputs, for the templates.
  readonly clearFilterText = input<Observable<unknown>>();
  readonly prefixIcon = input(DsIconType.SEARCH);
  /** The list below the field, where the arrow keys in the field reach its entries. */
  readonly popup = input<DsInputPopup | null>(null);
  /** Put into the field without a report. */
  readonly prefilledText = input<string | null>();
  // Callers bind these, but they change nothing.
  readonly hideBordersExceptBottom = input(true);
  readonly clearIconMode = input(FilterClearIconMode.ON_VALUE);

  readonly search = output<string>();
  readonly handleFocusInAction = output<FocusEvent>();
  readonly handleFocusOutAction = output<FocusEvent>();
  readonly handleEmptyClearAction = output();

  protected readonly field = new FormControl<string | null>(null);
  protected readonly focused = signal(false);
  protected readonly takesFocus = computed(
    () =>
      this.hasInitialFocus() &&
      (this.platform === 'web' || !!document.activeElement?.matches(':focus-visible:not(input)')),
  );
  private readonly finish$ = new Subject<void>();
  /** The last text at which the typing stopped. */
  private lastText: string | null | undefined;

  constructor() {
    const text$ = this.field.valueChanges.pipe(debounce(() => merge(timer(quietTime), this.finish$)));
    injectEffects().register(text$, text => this.report(text));
    effect(() => {
      const text = this.prefilledText();
      if (!text || text === this.field.value) return;
      this.field.setValue(text, { emitEvent: false });
      // The owner searches for the new text by now, so the one before it is worth a report again.
      this.lastText = undefined;
    });
  }

  ngOnInit(): void {
    this.clearFilterText()
      ?.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.field.reset();
        this.lastText = undefined;
      });
  }

  /** What is typed next takes the place of an earlier text. */
  focus(): void {
    const field = this.host.querySelector('input');
    field?.focus({ preventScroll: true });
    field?.select();
  }

  /** Empties the field as its clear icon does; in an empty one it ends the search. */
  clear(event: Event): void {
    event.stopPropagation();
    event.preventDefault();
    if (!this.field.value) {
      this.host.querySelector('input')?.blur();
      this.handleEmptyClearAction.emit();
    }
    this.field.setValue('');
  }

  /** Removes a text that was left over, and reports that. */
  empty(): void {
    if (!this.field.value) return;
    this.field.setValue('');
    // Whoever types the same text again before the report searches anew.
    this.lastText = undefined;
  }

  protected focusIn(event: FocusEvent): void {
    this.focused.set(true);
    this.handleFocusInAction.emit(event);
  }

  protected focusOut(event: FocusEvent): void {
    this.focused.set(false);
    this.handleFocusOutAction.emit(event);
  }

  /** Who presses such a key has typed all: the list must be the one that was searched for before it hears the key. */
  protected finish({ key, shiftKey }: KeyboardEvent): void {
    if (!listKeys.has(key) || shiftKey) return;
    this.finish$.next();
    this.app.tick();
  }

  /** A reset is none, but the text before it counts as new afterwards. */
  private report(text: string | null): void {
    if (text === this.lastText) return;
    this.lastText = text;
    if (text !== null) this.search.emit(text);
  }
}
