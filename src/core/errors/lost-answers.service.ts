import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { LostAnswerError } from './lost-answer';

/** Tells each change that may have been stored without an answer: whoever shows what it alters loads that anew. */
@Injectable({ providedIn: 'root' })
export class LostAnswersService {
  readonly lostAnswer$ = new Subject<LostAnswerError>();
}
