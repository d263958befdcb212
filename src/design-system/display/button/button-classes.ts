/*
 * Holds the class tables from which the button composes its look: one by variant, a fixed look for
 * the pressed state, and two keyed by pixels for height and padding. A button takes either the
 * enabled or the disabled string of a look. The tables are Partial, so a key without an entry
 * gives undefined and callers have to allow for that.
 */
import { DsComponentTypes } from '@design-system/tokens/tokens';

/**
 * The two strings are alternatives, not additions. What both states need, such as the transparent
 * background of Ghost, has to stand in each.
 */
interface Look {
  enabled: string;
  disabled: string;
}

/**
 * Shared by Primary, Secondary and Third, which therefore look the same when disabled.
 */
const FILLED_DISABLED = 'bg-qy-theme-bg-gray-basic-light text-qy-theme-fg-gray-light';

/** Classes of each variant. Where two colours stand side by side, the order in the style sheet decides. */
export const BUTTON_LOOKS: Partial<Record<DsComponentTypes, Look>> = {
  [DsComponentTypes.Primary]: {
    enabled: 'bg-qy-theme-bg-blue shadow-primary text-white',
    disabled: FILLED_DISABLED,
  },
  [DsComponentTypes.Secondary]: {
    enabled:
      'bg-qy-theme-bg-blue-light text-qy-theme-bg-blue-dark text-qy-theme-bg-lavender-dark hover:text-qy-theme-fg-black shadow-secondary',
    disabled: FILLED_DISABLED,
  },
  [DsComponentTypes.Third]: {
    enabled:
      'bg-qy-theme-bg-white-gray text-qy-theme-fg-gray-dark hover:text-qy-theme-fg-black shadow-secondary border-qy-theme-border-gray-lighter hover:border-qy-theme-border-gray-light',
    disabled: FILLED_DISABLED,
  },
  [DsComponentTypes.Fourth]: {
    enabled:
      'bg-transparent border border-qy-theme-border-gray-light hover:border-qy-theme-border-gray-light text-qy-theme-fg-black hover:bg-qy-theme-bg-gray-lighter',
    disabled: 'bg-transparent border border-qy-theme-border-gray-lighter text-qy-theme-fg-gray-light',
  },
  [DsComponentTypes.Ghost]: {
    enabled:
      'bg-transparent text-qy-theme-fg-gray-dark hover:text-qy-theme-fg-black hover:bg-qy-theme-bg-gray-lighter',
    disabled: 'bg-transparent text-qy-theme-fg-gray-light',
  },
  [DsComponentTypes.Danger]: {
    enabled:
      'bg-transparent border border-qy-theme-border-red text-qy-theme-fg-red hover:bg-qy-theme-bg-gray-lighter',
    disabled: 'bg-transparent border border-qy-theme-border-red-light text-qy-theme-fg-red-light',
  },
};

/** A ghost button that is switched on. */
export const PRESSED_LOOK: Look = {
  enabled: 'bg-qy-theme-bg-blue-light border border-qy-theme-fg-blue text-qy-theme-fg-black',
  disabled: 'border text-qy-theme-fg-black',
};

/**
 * Keyed by the height in px; 36 compiles but finds nothing. At 32 an invisible layer reaches 4 px
 * past each edge, so the area that reacts is 40 px high, and relative ties that layer to the
 * button.
 */
export const BUTTON_HEIGHTS: Partial<Record<number, string>> = {
  // Fingers need more room than that.
  32: 'min-h-[32px] relative after:absolute after:-inset-1',
  40: 'min-h-[40px] text-[0.875rem]',
  48: 'min-h-[48px] text-[1rem]',
};

/**
 * Padding applies to each side, so 24 adds 48 px to the width. The names are spelled out rather
 * than built from the number, because Tailwind has to find them in the source.
 */
export const BUTTON_PADDINGS: Partial<Record<number, string>> = {
  8: 'px-[8px]',
  12: 'px-[12px]',
  24: 'px-[24px]',
};
