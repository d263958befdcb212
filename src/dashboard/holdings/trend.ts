import { isRoundedZero } from '@core/numbers/numbers';

/** How `ui-change-badge` marks a change: what reads as zero is neither gain nor loss. */
export const isGain = (change: number): boolean | null => (isRoundedZero(change) ? null : change > 0);
