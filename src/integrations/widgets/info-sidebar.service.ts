import { Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { ModalService } from '@ui/modal/modal.service';
import { Subject } from 'rxjs';
import type { InfoSidebarData } from './info-sidebar-data';

/** Opens the side panel that explains something. */
@Injectable({ providedIn: 'root' })
export class InfoSidebarService {
  private readonly modalService = inject(ModalService);

  readonly openInfoSidebarEvent$ = new Subject<InfoSidebarData>();

  constructor() {
    injectEffects().register(this.openInfoSidebarEvent$, data =>
      this.modalService.openLazy(
        () => import('./info-sidebar.component').then(file => file.InfoSidebarComponent),
        data,
      ),
    );
  }
}
