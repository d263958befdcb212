import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { map, of, startWith } from 'rxjs';

/** The address of an article in the help centre; it follows the language. */
@Pipe({ name: 'helpCenterLink', pure: true })
export class HelpCenterLinkPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(articleId: string | number | null | undefined): Observable<string> {
    if (!articleId) return of('');
    return this.translateService.onLangChange.pipe(
      startWith(null),
      map(() => `${this.translateService.instant('helpCenter.link') as string}/${articleId}`),
    );
  }
}
