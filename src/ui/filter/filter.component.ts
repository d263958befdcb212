import { NgTemplateOutlet, SlicePipe } from '@angular/common';
import type { OnInit, TemplateRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { MobileTopPaddingDirective } from '@core/directives/mobile-top-padding.directive';
import { environment } from '@core/environment/environment';
import { TruncatePipe } from '@core/pipes/truncate.pipe';
import { injectEffects } from '@core/state/effects';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconXComponent } from '@design-system/icons/family/ds-icon-x.component';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import {
  DsCheckedState,
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
  DsOverlayPosition,
  OverlayScrollStrategy,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { Subject, debounceTime, of } from 'rxjs';
import { GrowingListDirective } from '../selection/picker/growing-list.directive';
import { FilterBadgeComponent } from './badge/filter-badge.component';
import type { FilterGroups, FilterIds, FilterItems } from './filter-options.service';
import { FilterOptionsService } from './filter-options.service';
import { FilterOptionGroupComponent } from './option/filter-option-group.component';
import { FilterOptionComponent } from './option/filter-option.component';
import { FilterSearchComponent } from './search/filter-search.component';

/**
 * The filter of the list pages: a badge that opens a panel of options. Each change of the user's is reported at once
 * with the ids of all checked options; what the page selects itself is only shown.
 */
@Component({
  selector: 'ui-filter',
  imports: [
    DsCheckboxComponent,
    DsIconButtonComponent,
    DsIconComponent,
    DsIconXComponent,
    DsLoadingSpinnerComponent,
    DsOverlayComponent,
    FilterBadgeComponent,
    FilterOptionComponent,
    FilterOptionGroupComponent,
    FilterSearchComponent,
    GrowingListDirective,
    InTurnDirective,
    LockedWhileDirective,
    MobileTopPaddingDirective,
    NgTemplateOutlet,
    OverlayTriggerForDirective,
    SlicePipe,
    TooltipDirective,
    TranslatePipe,
    TruncatePipe,
  ],
  templateUrl: './filter.component.html',
  host: { class: 'inline-flex' },
  providers: [FilterOptionsService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterComponent implements OnInit {
  protected readonly options = inject(FilterOptionsService);
  private readonly effects = injectEffects();
  private readonly injector = inject(Injector);
  private readonly platform = inject(environment).platform;
  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });

  /** A finished text. */
  readonly title = input('');
  readonly items = input<FilterItems | null>();
  /** In place of `items`: lists by the translation keys of their headings. */
  readonly groupedItems = input<FilterGroups | null>();
  readonly isGroupSelectable = input(true);
  // eslint-disable-next-line rxjs-x/finnish -- Named like the other inputs, for the templates.
  readonly prefillSelections = input<Observable<FilterIds> | null>(of(null));
  readonly showSearch = input(true);
  readonly total = input<number | null>();
  readonly corners = input(DsComponentCorner.Circle);
  readonly isLoading = input(false);
  /** Nothing can be chosen, for the reason that the tooltip gives. */
  readonly isLocked = input(false);
  readonly lockedTooltip = input<string | TemplateRef<unknown> | null>();
  readonly isDisabled = input(false);
  readonly wordBreakClass = input('break-words');

  readonly filterChange = output<string[]>();

  protected readonly Color = DsComponentFgColor;
  protected readonly Icon = DsIconType;
  protected readonly Position = DsOverlayPosition;
  protected readonly ScrollStrategy = OverlayScrollStrategy;
  protected readonly Size = DsComponentSize;
  protected readonly State = DsCheckedState;
  protected readonly Type = DsComponentTypes;

  private readonly panel = viewChild.required(DsOverlayComponent);
  private readonly list = viewChild<string, ElementRef<HTMLElement>>('list', { read: ElementRef });
  private readonly chipList = viewChild<string, ElementRef<HTMLElement>>('chipList', { read: ElementRef });

  protected readonly clearAllSelectionsEvent$ = new Subject<void>();
  protected readonly overlayShown = signal(false);
  /** From then on the search field stays, so that its text agrees with the list when the panel opens again. */
  protected readonly wasShown = signal(false);
  /** Without options there is nothing to open. What is chosen can be taken back all the same. */
  protected readonly disabled = computed(() => {
    const optionsCount = this.items()?.options.length ?? this.groupedItems()?.size;
    return this.isDisabled() || !optionsCount;
  });
  protected readonly selections = computed(() =>
    this.options.selections().map(selection => ({ ...selection, label: selection.label || this.title() })),
  );
  protected readonly panelClasses = computed(() => {
    if (!this.isMobile()) return 'border-qy-border-inner max-h-[365px] w-[280px] rounded-lg border';
    return this.platform === 'mobile' ? 'h-full pb-6' : 'h-full';
  });

  constructor() {
    // An empty list leaves the last one in its place: the user's choice stays visible until there are options again.
    effect(() => {
      const items = this.items();
      if (items?.options.length) untracked(() => this.options.acceptItems(items));
    });
    effect(() => {
      const groups = this.groupedItems();
      if (groups?.size) untracked(() => this.options.acceptGroups(groups));
    });
    // The options come after the panel has taken its place, and chips or the end of a search make it higher: near the
    // window's end it then needs another place. One that fits stays: the options would leave the finger.
    afterRenderEffect(() => {
      this.selections();
      this.options.rows();
      const list = this.list()?.nativeElement;
      if (list && list.getBoundingClientRect().bottom > window.innerHeight) this.panel().onSized$.next();
    });
    this.effects.register(this.clearAllSelectionsEvent$.pipe(debounceTime(100)), () => {
      if (this.isDisabled()) return;
      this.options.doClearAllSelections();
      this.emitFilterChange();
    });
  }

  ngOnInit(): void {
    const ids$ = this.prefillSelections();
    if (ids$) this.effects.register(ids$, ids => this.options.prefillItems(ids));
  }

  protected emitFilterChange(): void {
    if (this.isDisabled()) return;
    this.filterChange.emit([...new Set(this.options.selections().map(({ id }) => String(id)))]);
  }

  /**
   * Chips come and go above the list. It scrolls by as much, so that the next tap meets the row it was meant for. A list
   * too short for that stays, and so does the height of the chips, which scroll from then on.
   */
  protected reportChoice(): void {
    this.emitFilterChange();
    const list = this.list()?.nativeElement;
    const chips = this.chipList()?.nativeElement;
    const firstRow = list?.querySelector('ds-checkbox');
    if (!list || !chips || !firstRow) return;
    const place = firstRow.getBoundingClientRect().top;
    const { height } = chips.getBoundingClientRect();
    const { scrollTop } = list;
    const getShift = () => firstRow.getBoundingClientRect().top - place;
    afterNextRender(
      () => {
        list.scrollTop += getShift();
        // Browsers scroll by whole pixels.
        if (Math.abs(getShift()) < 1) return;
        chips.style.height = `${height}px`;
        list.scrollTop = scrollTop;
      },
      { injector: this.injector },
    );
  }

  protected handleShowed(): void {
    this.wasShown.set(true);
    this.overlayShown.set(true);
  }
}
