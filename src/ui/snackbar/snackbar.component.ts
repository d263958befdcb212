import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef, TemplateRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  afterRenderEffect,
  inject,
  signal,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import type { SnackbarConfig, SnackbarItem } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

/** More than these find no room; the others wait in the queue. */
const shownCards = 10;
/** From the bottom of a card to that of the next one, in px, as long as the card is not too tall for it. */
const cardDistance = 86.4;
const minimalGap = 10;

/**
 * The messages of the queue as a pile at the bottom of the window, the oldest lowest. The root component holds the
 * only one.
 */
@Component({
  selector: 'ui-snackbar',
  imports: [DsButtonComponent, DsIconComponent, ExternalLinkDirective, NgTemplateOutlet, TranslatePipe],
  templateUrl: './snackbar.component.html',
  styleUrl: './snackbar.component.css',
  host: { class: 'ui-snackbar', 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnackbarComponent {
  private readonly snackbarService = inject(SnackbarService);
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$);

  private readonly cards = viewChildren<ElementRef<HTMLElement>>('card');
  /** How far each card is raised, and behind them how far the next one will be. */
  private readonly raises = signal<readonly number[]>([0]);

  protected readonly items = toSignal(
    this.snackbarService.items$.pipe(map(items => items.slice(0, shownCards))),
    { requireSync: true },
  );

  protected readonly Type = DsComponentTypes;
  protected readonly Size = DsComponentSize;

  constructor() {
    // On a phone a long message takes more lines than the usual distance leaves room for.
    afterRenderEffect({
      read: () => {
        this.windowWidth();
        let raise = 0;
        const raises = this.cards().map(
          ({ nativeElement }) => (raise += Math.max(cardDistance, nativeElement.offsetHeight + minimalGap)),
        );
        this.raises.set([0, ...raises]);
      },
    });
  }

  protected raiseOf(index: number): number {
    return this.raises()[index] ?? index * cardDistance;
  }

  protected stripClass(context: SnackbarConfig['context']): string {
    if (context === 'success') return 'bg-qy-theme-fg-green';
    return context === 'error' ? 'bg-qy-theme-fg-red' : '';
  }

  protected isTemplate(content: SnackbarConfig['content']): content is TemplateRef<unknown> {
    return typeof content === 'object';
  }

  protected hide({ internalId }: SnackbarItem): void {
    this.snackbarService.closeSnackbar$.next(internalId);
  }
}
