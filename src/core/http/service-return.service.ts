import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/**
 * One signal for whoever shows a failed load: the connection is back, or the service after a maintenance, and another
 * try is due.
 */
@Injectable({ providedIn: 'root' })
export class ServiceReturnService {
  readonly serviceReturn$ = new Subject<void>();
}
