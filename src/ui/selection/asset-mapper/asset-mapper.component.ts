/*
 * Turns the currencies of an import into rows with one form control each, and on submit emits one
 * mapping per row, in the order of the list. Data flows one way: the input gives the entries, the
 * entries give the form array, and two effects keep that form locked while loading and the view in
 * step with its status. An untouched proposal stays apart from a user's choice until the end,
 * since the two are mapped differently.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  output,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { mapAssetToDropdownOption } from '@core/assets/asset-options';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { DropdownOption } from '@core/filter/filter-option';
import { Breakpoint } from '@core/vocabulary/layout';
import type { CurrencyMapping, CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsExpansionPanelComponent } from '@design-system/display/expansion-panel/expansion-panel.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationDescriptionComponent } from '../../integration-page/description/add-integration-description.component';
import { StepStartDirective } from '../../focus/step-start.directive';
import { AssetSearchComponent } from '../asset-search/asset-search.component';

/**
 * Keeps the original item beside the control, because an untouched proposal is mapped from the
 * item's ids and not from the control's value.
 */
interface Entry {
  item: CurrencyMappingItem;
  /** The currency as the user knows it. */
  name: string;
  control: FormControl<DropdownOption | null>;
}

type Currencies = readonly CurrencyMappingItem[] | null | undefined;

/** The step of a file import that asks which asset each currency of the file stands for. */
@Component({
  selector: 'ui-asset-mapper',
  imports: [
    AddIntegrationDescriptionComponent,
    AssetSearchComponent,
    DsButtonComponent,
    DsExpansionPanelComponent,
    DsLoadingSpinnerComponent,
    NgTemplateOutlet,
    ReactiveFormsModule,
    StepStartDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './asset-mapper.component.html',
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetMapperComponent {
  private readonly changeDetector = inject(ChangeDetectorRef);
  /**
   * `requireSync` spares the signal an undefined start, but it throws unless the stream emits as
   * soon as it is subscribed to.
   */
  private readonly breakpoint = toSignal(inject(BreakpointService).breakpoint$, { requireSync: true });

  readonly currencies = input<Currencies>();
  readonly isLoading = input(false);
  /** Callers bind it, but it changes nothing. */
  readonly isAssetsLoading = model(false);

  readonly currencyMapping = output<CurrencyMapping[]>();

  protected readonly Type = DsComponentTypes;
  protected readonly isPhone = computed(() => this.breakpoint() <= Breakpoint.Phablet);
  /**
   * When the input turns null or undefined, the last rows stay with their choices. A new list
   * replaces them all, and an empty one clears them, because only a missing list falls back to the
   * previous value.
   */
  protected readonly entries = linkedSignal<Currencies, Entry[]>({
    source: this.currencies,
    computation: (currencies, previous) => currencies?.map(toEntry) ?? previous?.value ?? [],
  });
  /**
   * Holds the very controls of the entries, so a choice in a row counts towards the validity of
   * the whole form.
   */
  protected readonly form = computed(() => new FormArray(this.entries().map(({ control }) => control)));

  constructor() {
    // Both signals are read before `untracked`, so a new form is locked as well when it arrives
    // during loading. What runs inside adds no dependency, and `emitEvent: false` keeps the switch
    // out of the status and value streams.
    effect(() => {
      const form = this.form();
      const isLoading = this.isLoading();
      untracked(() => (isLoading ? form.disable({ emitEvent: false }) : form.enable({ emitEvent: false })));
    });
    effect(onCleanup => {
      // A form's status is no signal, so under OnPush the view would not notice that the last
      // missing choice was made.
      const changes = this.form().statusChanges.subscribe(() => this.changeDetector.markForCheck());
      // Each new list makes a new form; without this the subscriptions to the old ones would pile
      // up.
      onCleanup(() => changes.unsubscribe());
    });
  }

  protected submit(): void {
    this.currencyMapping.emit(this.entries().map(toMapping));
  }
}

function toEntry(item: CurrencyMappingItem): Entry {
  const { userInput, asset } = item;
  // Without a type the choice is recognised as the untouched proposal.
  const proposal = asset && { ...mapAssetToDropdownOption(asset), value: userInput, type: undefined };
  // An empty text from the user gives way to the ticker, which is why this is `||`: `??` would
  // keep the empty string.
  return {
    item,
    name: userInput || (asset?.ticker ?? ''),
    control: new FormControl<DropdownOption | null>(proposal ?? null, Validators.required),
  };
}

/** By the asset or the basket, never by both. */
function toMapping({ item: { userInput, asset }, control: { value: choice } }: Entry): CurrencyMapping {
  // A type on the value means that the user chose it. Item `OLD` with asset id `old` and a chosen
  // basket 6 leaves at the next line as `basketId: 6`, and its proposal is not looked at.
  if (choice?.type === 'asset') return { userInput, assetId: String(choice.value) };
  if (choice?.type === 'basket') return { userInput, basketId: Number(choice.value) };
  // From here on the proposal stands, and its asset id goes before its basket: `btc` with basket 7
  // gives only `btc`.
  if (asset?.assetId) return { userInput, assetId: asset.assetId };
  // Without a basket id the spread adds nothing, so the mapping carries the user's text alone.
  return { userInput, ...(asset?.basketId && { basketId: asset.basketId }) };
}
