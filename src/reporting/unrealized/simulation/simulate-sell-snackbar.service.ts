import type { OverlayRef } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import { DestroyRef, Injectable, Injector, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { Breakpoint } from '@core/vocabulary/layout';
import { FloatingLayerService } from '@design-system/overlay/floating-layer/floating-layer.service';
import { merge } from 'rxjs';
import { SimulateSellSnackbarComponent } from './simulate-sell-snackbar.component';
import { SimulationService } from './simulation.service';

/** Keeps one bar open for as long as there is something to sell: a new one at each tap would flicker. */
@Injectable()
export class SimulateSellSnackbarService {
  private readonly layer = inject(FloatingLayerService);
  /** The page's own: the bar needs its services. */
  private readonly injector = inject(Injector);

  private bar: OverlayRef | null = null;

  constructor() {
    const { isSellBarShown, simulateSellSuccessEvent$, simulateSellErrorEvent$ } = inject(SimulationService);
    const effects = injectEffects();
    effects.register(toObservable(isSellBarShown), isShown => (isShown ? this.open() : this.close()));
    // On a phone the figures that have changed are far above the list.
    effects.register(merge(simulateSellSuccessEvent$, simulateSellErrorEvent$), () => {
      if (window.innerWidth < Breakpoint.TabletMd.valueOf()) window.scrollTo({ top: 0, behavior: 'smooth' });
    });
    inject(DestroyRef).onDestroy(() => this.close());
  }

  private open(): void {
    if (this.bar) return;
    // Without a backdrop: the list behind stays usable.
    this.bar = this.layer.createEntry({});
    this.bar.attach(new ComponentPortal(SimulateSellSnackbarComponent, null, this.injector));
  }

  private close(): void {
    this.bar?.dispose();
    this.bar = null;
  }
}
