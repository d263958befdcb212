import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef, TemplateRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  afterRenderEffect,
  computed,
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

/** More than these find no room; the others wait in the queue. */
const mostCards = 10;
/** From the bottom of a card to that of the next one, in px, as long as the card is not too tall for it. */
const cardDistance = 86.4;
const minimalGap = 10;
/** What the pile leaves free of the window, in px: the bars of the app, and a button between them. */
const freeHeight = 230;
/** What stays for longer waits for the user. */
const briefDuration = 60_000;

const isBrief = ({ config: { duration } }: SnackbarItem): boolean => !!duration && duration <= briefDuration;

/**
 * The messages of the queue as a pile at the bottom of the window, the oldest lowest. The root component holds the
 * only one.
 */
@Component({
  selector: 'ui-snackbar',
  imports: [DsButtonComponent, DsIconComponent, ExternalLinkDirective, NgTemplateOutlet, TranslatePipe],
  templateUrl: './snackbar.component.html',
  styleUrl: './snackbar.component.css',
  host: {
    class: 'ui-snackbar block shrink-0',
    'aria-live': 'polite',
    '[style.height.px]': 'roomBelowPage()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnackbarComponent {
  private readonly snackbarService = inject(SnackbarService);
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$);

  private readonly cards = viewChildren<ElementRef<HTMLElement>>('card');
  /** How far each card is raised, and behind them how far the next one will be. */
  private readonly raises = signal<readonly number[]>([0]);

  private readonly queue = toSignal(this.snackbarService.items$, { requireSync: true });
  protected readonly items = computed(() => {
    const queue = this.queue();
    if (queue.length < 2) return queue;
    this.windowWidth();
    const fitting = Math.floor((window.innerHeight - freeHeight) / cardDistance);
    // One that waited for those that stay would be over before anybody saw it.
    let places = Math.max(fitting, 2) - queue.filter(isBrief).length;
    return queue.filter(item => isBrief(item) || places-- > 0).slice(0, mostCards);
  });
  /** After a failure people want to press the button at the page's end again, which may lie beneath the pile. */
  protected readonly roomBelowPage = computed(() =>
    this.items().some(({ config }) => config.context === 'error') ? this.raises().at(-1) : 0,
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
