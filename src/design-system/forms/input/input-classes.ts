import { joinClasses } from '@design-system/tokens/host-classes';

export interface FieldLook {
  isDisabled: boolean;
  isFocused: boolean;
  hasError: boolean;
  hasValue: boolean;
  hasLabel: boolean;
  isLabelVisible: boolean;
  isTextArea: boolean;
  isTrigger: boolean;
  hasPrefix: boolean;
  hasPostfix: boolean;
}

export function fieldClasses(look: FieldLook, rawCssClasses: string): string {
  const showsError = look.hasError && !look.isDisabled;
  return joinClasses(
    // Callers may colour the border. It is always there, so that all fields start their text at the same place.
    'block w-full appearance-none border border-solid border-transparent text-base',
    // All of a date or an address can be read at once.
    look.isTrigger ? triggerTextSize(look) : 'large-text:text-[min(1rem,6.5vw/var(--text-zoom))]',
    'outline-1 -outline-offset-1 outline-solid focus-visible:outline-2',
    look.isTextArea
      ? 'min-h-[calc(var(--line)*25/6+9px)] resize-none pb-2'
      : look.hasLabel
        ? 'h-[calc(var(--line)*5/3+16px)]'
        : 'h-[calc(var(--line)+8px)]',
    paddingTop(look),
    look.hasPrefix ? 'pl-[55px] large-text:pl-[44px]' : 'pl-[15px]',
    look.hasPostfix ? 'pr-[47px]' : 'pr-[15px]',
    showsError
      ? 'outline-qy-theme-fg-red placeholder:text-qy-theme-fg-red'
      : 'outline-qy-border-inner focus-visible:outline-qy-theme-fg-blue',
    look.isDisabled ? 'bg-qy-theme-bg-gray-basic-light' : 'bg-qy-input-background',
    // A choice that is cut off has to look so: its end may be a date, which would read as another one.
    look.isTrigger && 'text-ellipsis select-none',
    look.isTrigger && !look.isDisabled && 'cursor-pointer',
    textColor(look),
    rawCssClasses,
  );
}

/** A long choice is drawn smaller than the page's large text, so that it can be read without opening the list. */
const triggerTextSize = ({ hasPrefix }: FieldLook): string =>
  hasPrefix
    ? 'large-text:text-[min(1rem,max(16px,(100cqi-92px)*1.75/var(--letters))/var(--text-zoom))]'
    : 'large-text:text-[min(1rem,max(16px,(100cqi-62px)*1.75/var(--letters))/var(--text-zoom))]';

/**
 * Room for the floating label, which grows with the text. In a text area it is a border, which keeps scrolled text from
 * running beneath.
 */
function paddingTop(look: FieldLook): string | false {
  if (!look.isTextArea) return look.isLabelVisible && 'pt-[calc(var(--line)*2/3+4px)]';
  return look.isLabelVisible ? 'border-t-[length:calc(var(--line)*7/6)] border-t-transparent' : 'pt-5';
}

function textColor({ isDisabled, hasError, hasValue }: FieldLook): string {
  if (isDisabled) return 'text-qy-theme-fg-gray-light';
  if (hasError) return 'text-qy-theme-fg-red';
  return hasValue ? 'text-qy-theme-fg-black' : 'text-qy-theme-fg-gray-light';
}

export function labelColor({ isDisabled, hasError, isFocused }: FieldLook): string {
  if (isDisabled) return 'text-qy-theme-fg-gray-light';
  if (hasError) return 'text-qy-theme-fg-red';
  return isFocused ? 'text-qy-theme-fg-lavender' : 'text-qy-theme-fg-gray-dark';
}
