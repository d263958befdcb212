import { Injectable } from '@angular/core';
import { writeToClipboard } from './phone/clipboard';
import { callAndForget } from './phone/native';
import { TextCopier } from './text-copier';

@Injectable({ providedIn: 'root' })
export class MobileTextCopier extends TextCopier {
  override copy(text: string): void {
    callAndForget(writeToClipboard(text));
  }
}
