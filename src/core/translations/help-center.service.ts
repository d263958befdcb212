import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { HelpCenterLink } from './help-center-links';
import { HELP_CENTER_LINKS } from './help-center-links';
import { TranslationService } from './translation.service';

/** Links into the help centre that some panels show beside their forms. */
@Injectable({ providedIn: 'root' })
export class HelpCenterService {
  private readonly translateService = inject(TranslateService);
  private readonly translationService = inject(TranslationService);

  /** Where the articles stand, in the language that was current when the first panel asked. */
  // eslint-disable-next-line no-restricted-syntax -- An address, which nobody reads.
  readonly HELP_CENTER_LINK = String(this.translateService.instant('helpCenter.link'));

  getExchangeHelpCenterLink(helpCenterId: string | number): string {
    return `${this.HELP_CENTER_LINK}/${helpCenterId}`;
  }

  getHelpCenterLink(path: string): string | undefined {
    return this.getEntry(path)?.link;
  }

  getHelpCenterLabel(path: string): string | undefined {
    return this.getEntry(path)?.label;
  }

  private getEntry(path: string): HelpCenterLink | undefined {
    const language = this.translateService.getCurrentLang() ?? this.translationService.getDefaultLanguage();
    return HELP_CENTER_LINKS[path]?.[language];
  }
}
