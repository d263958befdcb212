import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/**
 * Lets what stands inside a carousel claim a touch for itself: the touch under way then turns no slide. Each
 * carousel provides its own; inject it optionally, since the same content also stands outside of carousels.
 */
@Injectable()
export class SwipeService {
  readonly cancelSwipeAction$ = new Subject<void>();
}
