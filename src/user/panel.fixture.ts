import { TestBed } from '@angular/core/testing';

/** An element of the open side panel; most that tests ask for are fields. */
export function inPanel(selector: string): HTMLInputElement {
  const element = document.querySelector<HTMLInputElement>(`ui-sidebar ${selector}`);
  if (!element) throw new Error(`There is no ${selector} in a panel`);
  return element;
}

export const submitButton = () => inPanel('footer button[type=submit]');

export function typeInto(text: string, selector = 'input'): void {
  const field = inPanel(selector);
  field.value = text;
  field.dispatchEvent(new Event('input', { bubbles: true }));
  TestBed.tick();
}

export function click(element: HTMLElement): void {
  element.click();
  TestBed.tick();
}
