import type { AfterContentChecked } from '@angular/core';
import { Directive, ElementRef, inject, input } from '@angular/core';
import { Title } from '@angular/platform-browser';

/** The main heading of a page, visible or not. The window bears its text as well. */
@Directive({ selector: 'h1' })
export class PageHeadingDirective implements AfterContentChecked {
  private readonly title = inject(Title);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Names the window where the heading doesn't say what the page is for. */
  readonly windowTitle = input('');

  // The text is in place by then, whatever it comes from, and follows the language.
  ngAfterContentChecked(): void {
    const title = this.windowTitle() || this.host.textContent.trim();
    this.title.setTitle(title ? `${title} – Quillory` : 'Quillory');
  }
}
