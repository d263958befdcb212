import { signal } from '@angular/core';
import { isNativeIOS } from './phone/native';

/** What iOS calls 100 %, in px. */
const IOS_TEXT = 17;
/** From this size on, the styles marked `large-text:` count. */
const LARGE_TEXT = 1.15;

const rootSize = signal(16);
/** In px, of text at 1rem. Asked for it, the browser would have to work out the styles of a page that is being built. */
export const getRootSize = rootSize.asReadonly();

/**
 * Lets the page know how large people want its text: sizes follow by themselves, but layouts may need a line more.
 * Whoever changes it comes back to an app that still runs.
 */
export function followTextSize(): void {
  const root = document.documentElement;
  // The line is as high as the text, whether the browser, Android or the root's size enlarges it.
  watchHeight('line-height: 1rem', height => {
    rootSize.set(height);
    root.classList.toggle('large-text', height > 16 * LARGE_TEXT);
  });
  // Android enlarges what the styles compute, and would so undo each limit that they set.
  watchHeight('line-height: 16px', height =>
    root.style.setProperty('--text-zoom', height === 16 ? '' : `${height / 16}`),
  );
  if (!isNativeIOS()) return;
  // Its web view tells the size that the phone is set to, but draws only this one font with it. Fields with smaller text
  // than usual would make it zoom in, and beyond twice the size buttons would leave the window.
  watchHeight(
    'font: -apple-system-body; height: 1em',
    height => (root.style.fontSize = `${Math.min(Math.max(100, (100 * height) / IOS_TEXT), 200)}%`),
  );
}

function watchHeight(style: string, react: (height: number) => void): void {
  const line = document.createElement('div');
  line.style.cssText = `position: absolute; top: 0; visibility: hidden; ${style}`;
  line.textContent = '0';
  document.body.append(line);
  new ResizeObserver(([entry]) => react(entry?.contentRect.height ?? 0)).observe(line);
}
