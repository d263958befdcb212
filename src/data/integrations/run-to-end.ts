import type { MonoTypeOperatorFunction } from 'rxjs';
import { share } from 'rxjs';

/**
 * For a change on the server that a page asks for and waits for by itself: once sent, the request is not abandoned
 * when the page goes. What must happen after it in any case belongs before this operator.
 */
export const runToEnd = <Answer>(): MonoTypeOperatorFunction<Answer> => share({ resetOnRefCountZero: false });
