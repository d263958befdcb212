/**
 * Chrome and Edge put a `<font>` in the place of each text that they translate, and the app goes on writing to the text that
 * they took out. So that one takes its place again as soon as the app changes it, and is translated anew.
 */
export function keepTranslatedTextsCurrent(): void {
  new MutationObserver(changes => {
    for (const { addedNodes, removedNodes, nextSibling } of changes) {
      const font = addedNodes[0];
      if (font?.nodeName !== 'FONT') continue;
      // It may also have come before the text, which went then.
      const text = removedNodes[0] ?? nextSibling;
      if (text instanceof Text && !text.parentNode) bringBackOnChange(text, font as HTMLElement);
    }
  }).observe(document, { childList: true, subtree: true });
}

/** A font that has left the page, as after "Show original", gives its place to nothing. */
function bringBackOnChange(text: Text, font: HTMLElement): void {
  Object.defineProperties(text, {
    nodeValue: {
      configurable: true,
      get: () => text.data,
      set: (value: string) => {
        font.replaceWith(text);
        text.data = value;
      },
    },
    remove: {
      configurable: true,
      value: () => {
        font.remove();
        text.parentNode?.removeChild(text);
      },
    },
  });
}
