import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentFgColor } from '@design-system/tokens/tokens';

/** Kinds of entries of the insights activity list. */
export enum SharedActivityType {
  GAIN = 'gain',
  LOSS = 'loss',
  BUY = 'buy',
  SELL = 'sell',
  FEE = 'fee',
}

export interface ActivityTypeInfo {
  label: string;
  icon: DsIconType;
  color: DsComponentFgColor;
}

export const ACTIVITY_TYPE_TABLE: Record<SharedActivityType, ActivityTypeInfo> = {
  [SharedActivityType.GAIN]: {
    label: 'insights.activity.gain',
    icon: DsIconType.ARROW_RIGHT,
    color: DsComponentFgColor.GreenLight,
  },
  [SharedActivityType.LOSS]: {
    label: 'insights.activity.loss',
    icon: DsIconType.ARROW_RIGHT,
    color: DsComponentFgColor.RedLight,
  },
  [SharedActivityType.BUY]: {
    label: 'insights.activity.buy',
    icon: DsIconType.PLUS,
    color: DsComponentFgColor.GreenLight,
  },
  [SharedActivityType.SELL]: {
    label: 'insights.activity.sell',
    icon: DsIconType.MINUS,
    color: DsComponentFgColor.RedLight,
  },
  [SharedActivityType.FEE]: {
    label: 'insights.activity.fee',
    icon: DsIconType.MINUS,
    color: DsComponentFgColor.RedLight,
  },
};
