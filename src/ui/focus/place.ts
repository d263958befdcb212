import { uncover } from './uncover';

/** Where an element stands in the page, so that its heir can be found once it is gone. */
export interface Place {
  element: HTMLElement;
  /** The panel, dialog or message around it, which lies above the page for a while. */
  layer: Element | null;
  /** From the element outwards. */
  levels: readonly { child: Element; parent: Element; siblings: readonly Element[] }[];
}

const LAYERS = '.cdk-overlay-container > *, ui-snackbar > *';
const CONTROLS = 'a[href], button, input, select, textarea, [tabindex="0"]';
/** A text field would open the keyboard of a phone. */
const TEXT_FIELDS = 'input:not([type="checkbox"], [type="radio"]), textarea';
const HEADINGS = 'h1, h2, h3';
/** What tells where one is: also which of several tabs has come. */
const PART_STARTS = `${HEADINGS}, [role="status"], [aria-current="true"]`;

export const findPageHeading = (): HTMLElement | null => document.querySelector('main h1');

export const getPage = (element: Element): Element | null => element.closest('router-outlet ~ *');

export const findLayers = (): Element[] => [...document.querySelectorAll(LAYERS)];

export function findPlace(element: HTMLElement): Place {
  const levels: Place['levels'][number][] = [];
  for (let child: Element = element; child.parentElement; child = child.parentElement) {
    const parent = child.parentElement;
    levels.push({ child, parent, siblings: [...parent.children] });
  }
  return { element, layer: element.closest(LAYERS), levels };
}

/**
 * Who takes over from an element that is gone: what stands in its place now, else the next row, else the heading of the
 * part in which it stood. `null` while there is nothing of it.
 */
export function findHeir({ element, levels }: Place): HTMLElement | null {
  const gone = levels.find(({ child, parent }) =>
    child.isConnected ? child.matches('[inert]') : parent.isConnected,
  );
  if (!gone) return null;
  const { child, parent, siblings } = gone;
  const index = siblings.indexOf(child);
  const parts = [...parent.children];
  // Where some rows are groups.
  const isList = parent.matches('ui-row-blocks');
  const isAlike = (part?: Element) => part && (isList || part.tagName === child.tagName);
  const findIn = (part: Element) => {
    // A row that was drawn anew has the same controls.
    const same = isAlike(part)
      ? findPeer(element, findAll(child, CONTROLS), findAll(part, CONTROLS))
      : undefined;
    return same ?? findAll(part, PART_STARTS)[0] ?? findButton(part);
  };
  const findInNew = (some: readonly Element[]) =>
    some
      .filter(part => !siblings.includes(part))
      .map(findIn)
      .find(Boolean);

  const nextRow = parts.findIndex((part, at) => at >= index && isAlike(part) && siblings.includes(part));
  // One that is only out of reach still stands among them.
  const rows = [parts[index], parts[index + 1], parts[index - 1]].filter(isAlike);
  return (
    findInNew(parts.slice(index, nextRow < 0 ? undefined : nextRow)) ??
    rows.map(row => row && findButton(row)).find(Boolean) ??
    // Such as the message that it works, above the button that started it.
    findInNew(parts.slice(0, index)) ??
    // The rows of another page come one after the other.
    (isList ? null : findPart(parent))
  );
}

/** Whether it still stands in the page, and in no part that is locked. */
export const isInReach = (element: Element): boolean => element.isConnected && !element.closest('[inert]');

export function moveFocus(element: HTMLElement): void {
  if (!element.matches(`${CONTROLS}, [tabindex]`)) {
    element.tabIndex = -1;
    element.style.outline = 'none';
  }
  element.focus({ preventScroll: true });
  // Who uses the keyboard must see where it is; under a finger the page stays as it is.
  if (!element.matches(':focus-visible')) return;
  element.scrollIntoView({ block: 'nearest', behavior: 'instant' });
  uncover(element);
}

/** The same control of another row, which may have others in its place. */
function findPeer(element: HTMLElement, own: HTMLElement[], others: HTMLElement[]): HTMLElement | undefined {
  const peer = others[own.indexOf(element)];
  return peer?.ariaLabel === element.ariaLabel ? peer : undefined;
}

/** The closest part around that can take the focus or has a heading. */
function findPart(element: Element): HTMLElement | null {
  for (let part: Element | null = element; part && part !== document.body; part = part.parentElement) {
    const found = part.matches('[tabindex]') ? part : part.querySelector(HEADINGS);
    if (found) return found as HTMLElement;
  }
  return null;
}

/** One that is locked only if there is no other: it may just be loading. */
function findButton(part: Element): HTMLElement | undefined {
  const buttons = findAll(part, CONTROLS).filter(
    control => isInReach(control) && !control.matches(TEXT_FIELDS),
  );
  return buttons.find(button => !button.matches(':disabled')) ?? buttons[0];
}

const findAll = (part: Element, selector: string): HTMLElement[] =>
  [part, ...part.querySelectorAll<HTMLElement>(selector)].filter(
    (element): element is HTMLElement => element instanceof HTMLElement && element.matches(selector),
  );
