import {
  ChangeDetectionStrategy,
  Component,
  afterNextRender,
  computed,
  forwardRef,
  inject,
  input,
  model,
} from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';
import { FormControl, NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { AssetSearchService } from '@core/asset-search/asset-search.service';
import { isSameAsset } from '@core/assets/asset-identity';
import { mapAssetsToDropdownOptions } from '@core/assets/asset-options';
import type { DropdownOption } from '@core/filter/filter-option';
import { injectEffects } from '@core/state/effects';
import { RemoteAutoCompleteComponent } from '../remote-autocomplete/remote-autocomplete.component';

const limit = 100;

/** Chooses one asset of the catalogue, which the server searches. */
@Component({
  selector: 'ui-asset-search',
  imports: [ReactiveFormsModule, RemoteAutoCompleteComponent],
  template: `
    <ui-remote-autocomplete
      [formControl]="control"
      [items]="offered()"
      [loading]="assetSearchService.loading()"
      [hasFailed]="assetSearchService.hasFailed()"
      [invalid]="invalid()"
      [label]="label()"
      [error]="error()"
      [hasBottomLine]="true"
      [(touched)]="touched"
      (overlayOpened)="search('')"
      (filterChange)="searchFurther($event)"
      (refresh)="search(lastQuery)"
    />
  `,
  host: { class: 'block' },
  providers: [
    AssetSearchService,
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => AssetSearchComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetSearchComponent implements ControlValueAccessor {
  protected readonly assetSearchService = inject(AssetSearchService);

  readonly invalid = input(false);
  /** A form with a missing asset says so from the start. */
  readonly isTouchedAtOnce = input(true);
  readonly label = input('');
  readonly error = input<string | null>(null);
  readonly touched = model(false);
  /** Offers only this coin, on each of its chains. */
  readonly coin = input<DropdownOption['asset'] | null>(null);

  protected readonly control = new FormControl<DropdownOption | null>(null);
  protected readonly options = computed(() => mapAssetsToDropdownOptions(this.assetSearchService.assets()));
  protected lastQuery = '';
  private onChange: (option: DropdownOption | null) => void = () => undefined;
  private onTouched: () => void = () => undefined;
  protected readonly offered = computed(() => {
    const coin = this.coin();
    return coin ? this.options().filter(({ asset }) => isSameAsset(asset, coin)) : this.options();
  });

  constructor() {
    injectEffects().register(this.control.valueChanges, option => this.onChange(option));
    afterNextRender(() => {
      if (!this.isTouchedAtOnce()) return;
      this.onTouched();
      this.touched.set(true);
    });
  }

  writeValue(option: DropdownOption | null): void {
    this.control.setValue(option, { emitEvent: false });
  }

  registerOnChange(onChange: (option: DropdownOption | null) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    if (isDisabled) this.control.disable({ emitEvent: false });
    else this.control.enable({ emitEvent: false });
  }

  protected search(q: string): void {
    this.lastQuery = q;
    this.assetSearchService.searchAssetsEvent$.next({ q: q || (this.coin()?.ticker ?? ''), limit });
  }

  /** The search field also reports that it was emptied for the list that has just opened. */
  protected searchFurther(q: string): void {
    if (q !== this.lastQuery) this.search(q);
  }
}
