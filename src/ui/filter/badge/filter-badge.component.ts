import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconLockFillComponent } from '@design-system/icons/family/ds-icon-lock-fill.component';
import { DsIconXComponent } from '@design-system/icons/family/ds-icon-x.component';
import { PanelOpener } from '@design-system/overlay/panel/panel-opener';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FilterStripDirective } from '../filter-strip.directive';
import type { FilterSelectionItem } from './filter-selection-item';
import { parseFilterSelection } from './parse-filter-selection';

/** The chip that stands for a filter on the page. Who wants it to open a panel puts the trigger on it. */
@Component({
  selector: 'ui-filter-badge',
  imports: [
    DsIconComponent,
    DsIconLockFillComponent,
    DsIconXComponent,
    LockedWhileDirective,
    NumberFormatPipe,
    TranslatePipe,
  ],
  template: `
    <!-- A locked badge still answers taps: they tell why it is locked. Fingers get more room than the badge shows. -->
    <button
      #opener
      type="button"
      class="relative flex min-w-0 cursor-[inherit] items-center gap-1 self-stretch rounded-md pl-3 after:absolute after:inset-x-0 after:-inset-y-1 large-text:after:inset-y-0"
      [class]="clearable() ? 'pr-1' : 'pr-3'"
      [class.text-qy-theme-fg-gray-light]="disabled() && (clearDisabled() || !clearable())"
      [attr.aria-label]="clearable() ? label() + ' ' + summary() : null"
      [attr.aria-disabled]="isLocked() || null"
      [attr.aria-expanded]="panelOpener?.isExpanded()"
      [disabled]="disabled() && !isLocked()"
    >
      @if (isLocked()) {
        <ds-icon-lock-fill [type]="Color.LightGrey" [clickable]="false" />
      }
      <span class="truncate large-text:overflow-hidden! large-text:whitespace-nowrap!">{{
        summary() || label()
      }}</span>
      @if (!clearable()) {
        @if (iconType(); as icon) {
          <ds-icon [iconType]="icon" [type]="Type.Secondary" [clickable]="false" />
        }
        @if (total()) {
          <span>({{ total() | numberFormat: 0 : 0 }})</span>
        }
      }
    </button>
    @if (clearable()) {
      <button
        type="button"
        class="relative flex cursor-pointer items-center self-stretch rounded-md pr-3 pl-1 disabled:cursor-not-allowed disabled:opacity-50 after:absolute after:-inset-y-1 after:-right-1 after:left-0 large-text:after:inset-y-0"
        [attr.aria-label]="('action.clear' | translate) + ' ' + label()"
        [lockedWhile]="clearDisabled()"
        (click)="handleClearClick($event); opener.focus()"
      >
        <ds-icon-x [type]="Type.Secondary" [size]="Size.Medium" [clickable]="!clearDisabled()" />
      </button>
    }
  `,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterBadgeComponent {
  private readonly translate = inject(TranslateService);

  /** Shown while nothing is chosen, with the total and the icon. */
  readonly label = input('');
  readonly total = input<number | null>();
  readonly iconType = input<DsIconType | null>();
  readonly selections = input<readonly FilterSelectionItem[]>([]);
  /** Without it every chosen label is named. */
  readonly hasCharacterLimit = input(true);
  /** It opens nothing. */
  readonly disabled = input(false);
  /** What is chosen stays. */
  readonly clearDisabled = input(false);
  readonly isLocked = input(false);

  readonly clearClick = output();

  protected readonly panelOpener = inject(PanelOpener, { optional: true });
  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly clearable = computed(() => this.selections().length > 0);
  protected readonly summary = computed(() => {
    const labels = this.selections().map(({ label }) => this.translate.instant(label) as string);
    return this.hasCharacterLimit() ? parseFilterSelection(labels) : labels.join(', ');
  });
  protected readonly classes = computed(() => {
    const isUsable = !this.isLocked() && !this.disabled();
    return joinClasses(
      'inline-flex min-h-8 max-w-full items-center rounded-md border border-solid text-sm whitespace-nowrap',
      this.clearable()
        ? 'border-qy-theme-border-blue bg-qy-theme-bg-blue-light text-qy-theme-fg-black'
        : 'border-qy-theme-border-gray-lighter bg-qy-theme-bg-white-gray text-qy-theme-fg-gray-dark',
      isUsable ? 'cursor-pointer hover:text-qy-theme-fg-black' : 'cursor-not-allowed',
      isUsable && !this.clearable() && 'hover:border-qy-theme-border-gray-light',
    );
  });

  constructor() {
    const strip = inject(FilterStripDirective, { optional: true });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    if (strip) effect(() => strip.mark(host, this.clearable()));
  }

  /** Clears the selection and leaves the panel as it is. */
  handleClearClick(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.clearClick.emit();
  }
}
