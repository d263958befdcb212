import type { ConnectedPosition } from '@angular/cdk/overlay';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import type { Shift } from '../floating-layer/floating-layer.service';

export interface OverlayOffset {
  overlayOffsetX: number;
  overlayOffsetY?: number;
}

const GAP_BELOW = 4;
/** Panels above their host keep clear of the label on the field's edge, whatever the offset says. */
const GAP_ABOVE = 25;

const belowRight: ConnectedPosition = { originX: 'end', originY: 'bottom', overlayX: 'end', overlayY: 'top' };
const positions: Record<DsOverlayPosition, ConnectedPosition> = {
  [DsOverlayPosition.Fit]: belowRight,
  [DsOverlayPosition.Right]: belowRight,
  [DsOverlayPosition.Left]: { originX: 'start', originY: 'bottom', overlayX: 'start', overlayY: 'top' },
  [DsOverlayPosition.TopRight]: { originX: 'end', originY: 'top', overlayX: 'end', overlayY: 'bottom' },
  [DsOverlayPosition.TopLeft]: { originX: 'start', originY: 'top', overlayX: 'start', overlayY: 'bottom' },
};

/** The corner of a panel, the point of its host that it is put on, and the distance between them. */
export function panelPlacement(
  position: DsOverlayPosition,
  { overlayOffsetX, overlayOffsetY = GAP_BELOW }: OverlayOffset,
): { position: ConnectedPosition; shift: Shift } {
  const connected = positions[position];
  return {
    position: connected,
    shift: { x: overlayOffsetX, y: connected.originY === 'top' ? -GAP_ABOVE : overlayOffsetY },
  };
}
