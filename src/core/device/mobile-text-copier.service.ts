import { Injectable } from '@angular/core';
import { writeToClipboard } from './phone/clipboard';
import { TextCopier } from './text-copier';

@Injectable({ providedIn: 'root' })
export class MobileTextCopier extends TextCopier {
  override async copy(text: string): Promise<boolean> {
    try {
      await writeToClipboard(text);
      return true;
    } catch (error) {
      console.error(error);
      return false;
    }
  }
}
