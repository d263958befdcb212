/*
 * Renders a row that serves as an option of a dropdown or as an entry of a menu. Injection decides
 * which: with a `DsDropdownList` above it, the row is an option without a tab stop, marked by
 * comparing its value with the list's selection; without one it is a menu item with a tab stop,
 * marked by its own input. Clicks and keys both end in `selectElement`, which emits the choice but
 * stores nothing. The members that are not protected let an owner read the entry's text, choice
 * and id and scroll to it.
 */
import type { OnInit, Signal } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsBadgeComponent } from '@design-system/display/badge/badge.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import {
  DsComponentColor,
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
  DsPosition,
} from '@design-system/tokens/tokens';
import { TranslateService } from '@ngx-translate/core';

/** What choosing an entry reports. */
export interface DsDropdownChoice {
  /**
   * Entries are matched with the selection by `===`, so an object has to be the same instance to
   * count as chosen.
   */
  value: unknown;
  label: string;
  icon?: DsIconType | null;
  image?: string | null;
  isLabelTranslatable?: boolean;
}

/** The dropdown that an entry stands in. The entries of a menu have none. */
export abstract class DsDropdownList {
  /**
   * The abstract class doubles as the injection token by which an entry finds its dropdown. An
   * interface could not, as it does not exist at run time.
   */
  abstract readonly selectedItem: Signal<DsDropdownChoice | null>;
  /** The entry that the arrow keys have reached. */
  abstract readonly activeItem: Signal<DsDropdownItemComponent | null>;
}

/**
 * Shared by all entries and only ever counted up, so no id comes back after its entry is gone.
 */
let lastId = 0;

/**
 * Grey and light grey have no entry, because `textClasses` adds their classes itself.
 */
const textColors: Partial<Record<DsComponentColor, string>> = {
  [DsComponentColor.Black]: 'text-qy-theme-fg-black',
  [DsComponentColor.Red]: 'text-red',
  [DsComponentColor.Green]: 'text-green',
  [DsComponentColor.Blue]: 'text-qy-theme-fg-blue',
  [DsComponentColor.Yellow]: 'text-yellow',
  [DsComponentColor.White]: 'text-white',
};

/** An entry of a dropdown, or of a menu in any floating panel. */
@Component({
  selector: 'ds-dropdown-item',
  imports: [DsAvatarComponent, DsBadgeComponent, DsIconComponent],
  template: `
    <div
      [attr.id]="list && id"
      [class]="rowClasses()"
      [attr.role]="isInLink ? null : list ? 'option' : 'menuitem'"
      [attr.tabindex]="isInLink || list ? null : 0"
      [attr.aria-disabled]="isInLink ? null : disabled()"
      [attr.aria-selected]="list && isMarked()"
      [attr.aria-current]="(!list && isMarked()) || null"
      (click)="selectElement()"
      (keydown.enter)="press($event)"
      (keydown.space)="press($event)"
    >
      @if (image(); as image) {
        <ds-avatar [size]="Size.Small" [corners]="Corner.Circle">
          <img width="16" height="16" [src]="image" [alt]="text()" />
        </ds-avatar>
      }
      @if (icon(); as icon) {
        <ds-icon
          [iconType]="icon"
          [type]="disabled() ? FgColor.GrayLight : iconType()"
          [size]="iconSize()"
          [clickable]="!disabled()"
        />
      } @else if (badge(); as badge) {
        <ds-badge [size]="Size.Small">{{ badge }}</ds-badge>
      }
      <span class="min-w-0 truncate" [class]="textClasses()">
        {{ text() }}
        @if (secondaryLabel(); as secondaryLabel) {
          <span class="text-qy-theme-fg-gray-dark block truncate text-xs">{{ secondaryLabel }}</span>
        }
      </span>
    </div>
  `,
  host: { class: 'text-qy-text-first block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsDropdownItemComponent implements OnInit {
  private readonly translate = inject(TranslateService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Null is a valid answer and means that the entry stands in a menu. The template, `isMarked` and
   * `rowClasses` all depend on it.
   */
  protected readonly list = inject(DsDropdownList, { optional: true });

  /** The text, or its key when `isLabelTranslatable`. */
  readonly label = input.required<string>();
  readonly isLabelTranslatable = input(false);
  readonly secondaryLabel = input<string | null>();
  /**
   * An entry that leaves this undefined is not marked in a dropdown, whatever is selected there.
   */
  readonly value = input<unknown>();
  readonly icon = input<DsIconType | null>();
  readonly image = input<string | null>();
  readonly iconType = input(DsComponentTypes.Secondary);
  readonly iconPosition = input(DsPosition.Left);
  readonly iconSize = input(DsComponentSize.Medium);
  readonly color = input(DsComponentColor.Grey);
  /** Shown only without an icon. */
  readonly badge = input<string | null>();
  readonly disabled = input(false);
  /** For entries of a menu, which a click never marks. A dropdown marks its own. */
  readonly isSelected = input(false);
  readonly rawTextClass = input('text-qy-theme-fg-gray-dark group-hover/dropdown:text-qy-theme-fg-black');
  readonly corners = input<DsComponentCorner>();

  /**
   * Also emits for an entry that is marked already, since `selectElement` does not look at the
   * mark.
   */
  readonly selected = output<DsDropdownChoice>();

  /** The label as the user reads it. */
  readonly text = computed(() => {
    // An empty label is returned as it is, because the translation service expects a key.
    const label = this.label();
    return label && this.isLabelTranslatable() ? (this.translate.instant(label) as string) : label;
  });

  /** What a dropdown shows of its chosen entry. */
  readonly choice = computed((): DsDropdownChoice => ({
    value: this.value(),
    label: this.label(),
    icon: this.icon(),
    image: this.image(),
    isLabelTranslatable: this.isLabelTranslatable(),
  }));
  /**
   * Raised before it is read, so the first entry gets 1. The template puts the id on the row only
   * inside a dropdown.
   */
  readonly id = `ds-dropdown-item-${++lastId}`;

  /** A link around the entry has its role and takes the focus and the keys: one stop, not two. */
  protected isInLink = false;

  protected readonly Size = DsComponentSize;
  protected readonly Corner = DsComponentCorner;
  protected readonly FgColor = DsComponentFgColor;
  /**
   * In a dropdown, undefined has to be ruled out first: with nothing selected,
   * `selectedItem()?.value` is undefined too, and all entries without a value would look chosen. A
   * null value can match, but only a selection whose value is null.
   */
  protected readonly isMarked = computed(() => {
    if (!this.list) return this.isSelected();
    const value = this.value();
    return value !== undefined && this.list.selectedItem()?.value === value;
  });
  /**
   * The row is reversed instead of the template being reordered. In left-to-right text
   * `justify-end` then still starts the row at the left, with the icon after the text, and
   * `justify-between` sends a badge to the right edge. The entry that the arrow keys have reached
   * is found by identity and gets the background that hovering gives, plus an outline where forced
   * colors would hide that background.
   */
  protected readonly rowClasses = computed(() =>
    joinClasses(
      'group/dropdown flex items-center gap-2.5 px-3 -outline-offset-2',
      this.icon() && this.iconPosition() === DsPosition.Right && 'flex-row-reverse justify-end',
      !this.icon() && this.badge() && 'flex-row-reverse justify-between',
      this.secondaryLabel() ? 'min-h-[52px]' : 'min-h-10',
      this.disabled() ? 'cursor-not-allowed' : 'cursor-pointer hover:bg-qy-app-background',
      this.list?.activeItem() === this && 'bg-qy-app-background forced-colors:outline-2',
      this.corners() === DsComponentCorner.RoundedMd && 'rounded-md',
    ),
  );
  /**
   * Disabling leaves out both the mark and the entry's own color and adds light gray instead. An
   * enabled, unmarked red entry gets `rawTextClass` and `text-red`; once disabled, it gets
   * `rawTextClass` and the light gray.
   */
  protected readonly textClasses = computed(() => {
    const color = this.color();
    const isEnabled = !this.disabled();
    return joinClasses(
      this.rawTextClass(),
      isEnabled && this.isMarked() && textColors[DsComponentColor.Black],
      color === DsComponentColor.Grey && 'text-qy-theme-fg-gray-dark',
      (color === DsComponentColor.LightGrey || !isEnabled) && 'text-qy-theme-fg-gray-light',
      isEnabled && textColors[color],
    );
  });

  /**
   * Runs before the entry's own template is first rendered, so role and tab stop are right from
   * the beginning. The answer is not looked up again, so it holds as long as the entry is not
   * moved into or out of a link.
   */
  ngOnInit(): void {
    this.isInLink = !!this.host.closest('a');
  }

  /**
   * The click listener stays bound on a disabled row, so this check is what stops clicks, keys and
   * direct calls alike. A null or undefined value is replaced before it goes out, so listeners
   * receive neither.
   */
  selectElement(): void {
    if (this.disabled()) return;
    this.selected.emit({
      value: this.value() ?? '',
      label: this.label(),
      icon: this.icon(),
      image: this.image(),
    });
  }

  /**
   * The instant behavior overrides smooth scrolling set by a stylesheet, so the entry is in view
   * at once.
   */
  scrollIntoView(position: ScrollLogicalPosition): void {
    this.host.scrollIntoView({ block: position, behavior: 'instant' });
  }

  /** As a click, so that the panel around the entry notices it; Enter must not submit what lies beneath. */
  protected press(event: Event): void {
    // Also keeps the space key from scrolling. The key event ends at the row, and what travels on
    // to the elements around it is the click below.
    event.preventDefault();
    event.stopPropagation();
    // `currentTarget` is the row that the listener is bound to, whichever child the event came
    // from. The click leads to `selectElement`, which is where a disabled entry is turned away.
    (event.currentTarget as HTMLElement).click();
  }
}
