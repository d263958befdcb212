import type { FocusTrap } from '@angular/cdk/a11y';
import type { Injector } from '@angular/core';
import { afterNextRender } from '@angular/core';

/**
 * Whoever only hears the page would not find a panel that opens: it stands at the page's end. Menus and the lists of
 * fields take the focus themselves, or leave it to their field.
 */
export function leadIntoPanel(
  panel: HTMLElement,
  opener: HTMLElement,
  focusTrap: FocusTrap,
  injector: Injector,
): void {
  const lead = () => {
    const leadsByItself = !!panel.querySelector('[role=menu], [role=listbox], [role=dialog]');
    const isFullScreen = panel.matches('.mobile-full-screen-overlay');
    if (!panel.isConnected || (leadsByItself && !isFullScreen)) return;
    panel.role = 'dialog';
    panel.ariaModal = 'true';
    panel.ariaLabel = opener.querySelector('[aria-label]')?.ariaLabel ?? opener.textContent.trim();

    const { activeElement } = document;
    if (leadsByItself || panel.contains(activeElement)) return;
    panel.tabIndex = -1;
    panel.style.outline = 'none';
    const isOpenedByKey = activeElement?.matches(':focus-visible');
    // Under a finger a text field would open the keyboard of the phone.
    if (!isOpenedByKey || !focusTrap.focusInitialElement({ preventScroll: true })) {
      panel.focus({ preventScroll: true });
    }
  };
  afterNextRender(lead, { injector });
}
