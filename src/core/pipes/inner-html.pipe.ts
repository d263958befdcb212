import type { PipeTransform } from '@angular/core';
import { Pipe, SecurityContext, inject } from '@angular/core';
import type { SafeHtml } from '@angular/platform-browser';
import { DomSanitizer } from '@angular/platform-browser';

/**
 * For texts that carry markup. They come from a server and may hold names that others chose, so they are cleaned
 * before the view is told to trust them.
 */
@Pipe({ name: 'innerHtml' })
export class InnerHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(text: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(
      this.sanitizer.sanitize(SecurityContext.HTML, text ?? '') ?? '',
    );
  }
}
