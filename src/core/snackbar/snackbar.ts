import type { TemplateRef } from '@angular/core';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import type { DsComponentTypes } from '@design-system/tokens/tokens';
import type { Observable } from 'rxjs';

export interface SnackbarAction {
  label: string;
  handleClick?: () => void;
  /** Opened outside the app, in place of `handleClick`. */
  link?: string;
}

/** One message as callers hand it in. */
export interface SnackbarConfig {
  /** Names the case: a message with the id of a queued one replaces it, and a close by this id closes it. */
  id?: string;
  content: string | TemplateRef<unknown>;
  context?: 'success' | 'error';
  /** Milliseconds until the message closes by itself; it stays when this is 0 or absent. */
  duration?: number;
  hasHideButton: boolean;
  actions?: SnackbarAction[];
  icon?: DsIconType;
  /** Primary when absent. */
  iconType?: DsComponentTypes;
  iconSpin?: boolean;
}

/** One entry of the queue. */
export interface SnackbarItem {
  /** True until the message is closed; it leaves the queue a moment later. */
  visible: boolean;
  /** Emits once, when the message is closed. */
  removeEvent$: Observable<void>;
  config: SnackbarConfig;
  /** Names this message alone: the view closes it by this id. */
  internalId: string;
}
