import type { ConnectedPosition, OverlayRef, PositionStrategy } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import { Injectable, inject } from '@angular/core';
import { TooltipPosition } from '@design-system/tokens/tokens';
import { FloatingLayerService } from '../floating-layer/floating-layer.service';
import { DsTooltipComponent, TooltipIndicatorPosition } from './tooltip.component';

const placements: Record<TooltipPosition, { position: ConnectedPosition; arrow: TooltipIndicatorPosition }> =
  {
    [TooltipPosition.BOTTOM]: {
      position: { originX: 'center', originY: 'bottom', overlayX: 'center', overlayY: 'top' },
      arrow: TooltipIndicatorPosition.TOP,
    },
    [TooltipPosition.TOP]: {
      position: { originX: 'center', originY: 'top', overlayX: 'center', overlayY: 'bottom' },
      arrow: TooltipIndicatorPosition.BOTTOM,
    },
    [TooltipPosition.LEFT]: {
      position: { originX: 'start', originY: 'center', overlayX: 'end', overlayY: 'center' },
      arrow: TooltipIndicatorPosition.RIGHT,
    },
    [TooltipPosition.RIGHT]: {
      position: { originX: 'end', originY: 'center', overlayX: 'start', overlayY: 'center' },
      arrow: TooltipIndicatorPosition.LEFT,
    },
  };

/** Holds the one tooltip that the app shows at a time. */
@Injectable({ providedIn: 'root' })
export class TooltipOverlayService {
  private readonly layer = inject(FloatingLayerService);

  private overlayRef: OverlayRef | null = null;
  private host: Element | null = null;
  private bubble: DsTooltipComponent | null = null;

  /** Shows an empty bubble next to the host in place of the tooltip shown before. */
  attachOverlay(host: Element, position: TooltipPosition): DsTooltipComponent {
    const overlayRef = this.createTooltipOverlayRef(host, position);
    this.bubble = overlayRef.attach(new ComponentPortal(DsTooltipComponent)).instance;
    return this.bubble;
  }

  /** The bubble that the host shows right now. */
  bubbleOf(host: Element): DsTooltipComponent | null {
    return this.host === host ? this.bubble : null;
  }

  createTooltipOverlayRef(host: Element, position: TooltipPosition): OverlayRef {
    this.removeTooltip();
    this.host = host;
    this.overlayRef = this.layer.createEntry({
      positionStrategy: this.placeNextTo(host, position),
      panelClass: 'pointer-events-none!',
    });
    return this.overlayRef;
  }

  /** Moves the tooltip of the host; that of another host stays where it is. */
  updateTooltipPositionStrategy(host: Element, position: TooltipPosition): void {
    if (this.host !== host) return;
    this.overlayRef?.updatePositionStrategy(this.placeNextTo(host, position));
  }

  removeTooltip(): void {
    this.overlayRef?.dispose();
    this.overlayRef = null;
    this.host = null;
    this.bubble = null;
  }

  mapPosition(position = TooltipPosition.BOTTOM): ConnectedPosition {
    return placements[position].position;
  }

  mapPositionToTooltipIndicatorPosition(position: TooltipPosition): TooltipIndicatorPosition {
    return placements[position].arrow;
  }

  private placeNextTo(host: Element, position: TooltipPosition): PositionStrategy {
    const placement = this.layer.nextTo(host, this.mapPosition(position)).withViewportMargin(8);
    placement.positionChanges.subscribe(() => this.bubble?.pointAt(host));
    return placement;
  }
}
