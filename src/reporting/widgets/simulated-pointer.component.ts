import type { OverlayRef } from '@angular/cdk/overlay';
import { TemplatePortal } from '@angular/cdk/portal';
import type { ElementRef, TemplateRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  DestroyRef,
  ViewContainerRef,
  afterEveryRender,
  afterNextRender,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FloatingLayerService } from '@design-system/overlay/floating-layer/floating-layer.service';
import { DsComponentCorner } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { fromEvent, merge } from 'rxjs';
import { ReportingNumberComponent } from './number.component';

/** Part of the layer's panels: whatever else opens there lies above the badge. */
const STACKING_LEVEL = '40';

/**
 * Points at a place of a bar and names the value there. The badge floats, so that it can be wider than its place and
 * still stays inside of the window.
 */
@Component({
  selector: 'reporting-simulated-pointer',
  imports: [BadgeComponent, ReportingNumberComponent, TranslatePipe],
  template: `
    <div
      #arrow
      class="bg-qy-theme-bg-blue-dark absolute -top-2 left-1/2 z-1 h-2 w-3 -translate-x-1/2 [clip-path:polygon(50%_0,100%_100%,0_100%)]"
    ></div>
    <ng-template #badge>
      <button
        type="button"
        [id]="badgeId"
        class="group hover:shadow-overlay flex max-w-80 cursor-default rounded-lg"
        (click)="handleClick.emit()"
      >
        <ui-badge
          backgroundColor="bg-qy-theme-bg-blue-light"
          padding="px-2 py-1"
          rawWrapperCssClasses="group-hover:font-bold"
          [corner]="Corner.RoundedLg"
        >
          <span class="text-qy-theme-fg-black truncate text-[0.6875rem]"
            >{{ title() || ('optimizableReturn.simulatedReturn' | translate) }}:</span
          >
          <reporting-optimization-lockable-number
            signDisplayOption="auto"
            textRawClasses="max-w-[90px] text-[0.6875rem] text-qy-theme-fg-black"
            [value]="value()"
            [isClickable]="true"
          />
        </ui-badge>
      </button>
    </ng-template>
  `,
  // The badge is read where it points at, not at the end of the document, where the layer is.
  host: { class: 'relative block', '[attr.aria-owns]': 'badgeId' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimulatedPointerComponent {
  private readonly layer = inject(FloatingLayerService);
  private readonly document = inject(DOCUMENT);
  private readonly viewContainer = inject(ViewContainerRef);

  readonly value = input.required<number>();
  /** The user's text, not its key. */
  readonly title = input('');

  readonly handleClick = output();

  private readonly arrow = viewChild.required<ElementRef<HTMLElement>>('arrow');
  private readonly badge = viewChild.required<TemplateRef<unknown>>('badge');
  private entry: OverlayRef | null = null;

  protected readonly Corner = DsComponentCorner;
  protected readonly badgeId = `simulated-pointer-${++lastId}`;

  constructor() {
    afterNextRender(() => this.open());
    // Whatever is drawn anew on the page can move the arrow.
    afterEveryRender({ read: () => this.follow() });
    merge(
      fromEvent(window, 'scroll', { capture: true, passive: true }),
      fromEvent(window, 'resize', { passive: true }),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.follow());
    inject(DestroyRef).onDestroy(() => this.entry?.dispose());
  }

  private open(): void {
    this.entry = this.layer.createEntry({
      positionStrategy: this.layer
        .nextTo(this.arrow().nativeElement, {
          originX: 'center',
          originY: 'bottom',
          overlayX: 'center',
          overlayY: 'top',
        })
        .withViewportMargin(7),
      panelClass: 'simulated-pointer',
    });
    this.entry.hostElement.style.zIndex = STACKING_LEVEL;
    this.entry.attach(new TemplatePortal(this.badge(), this.viewContainer));
  }

  private follow(): void {
    if (!this.entry) return;
    this.entry.updatePosition();
    this.entry.hostElement.classList.toggle('invisible', !this.isArrowInSight());
  }

  /** Out of the window nothing is found at its place, and beneath a bar that sticks to the window the bar is. */
  private isArrowInSight(): boolean {
    const arrow = this.arrow().nativeElement;
    const { left, top, width, height } = arrow.getBoundingClientRect();
    const onPage = this.document
      .elementsFromPoint(left + width / 2, top + height / 2)
      .find(element => !element.closest('.cdk-overlay-container'));
    return onPage === arrow;
  }
}

let lastId = 0;
