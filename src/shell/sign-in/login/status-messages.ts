import { UserStatus } from '@core/navigation/navigation-routes';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { CalloutType } from '@ui/vocabulary/callout-type';

interface StatusMessage {
  type: CalloutType;
  icon: DsIconType;
  textKey: string;
}

const success = (textKey: string): StatusMessage => ({
  type: CalloutType.Success,
  icon: DsIconType.CHECK_CIRCLE,
  textKey,
});
const failure = (textKey: string): StatusMessage => ({
  type: CalloutType.Error,
  icon: DsIconType.EXCLAMATION_CIRCLE,
  textKey,
});

/** Tells people why they landed on the sign-in page. */
export const STATUS_MESSAGES: ReadonlyMap<string | undefined, StatusMessage> = new Map([
  [UserStatus.ACTIVATION_SUCCESS, success('banner.activationSuccess')],
  [UserStatus.ACTIVATION_FAIL, failure('banner.activationFailed')],
  [UserStatus.USER_DELETED, success('banner.userDeleted')],
  [UserStatus.DELETE_USER_VALIDATION_FAIL, failure('banner.userDeleteFailed')],
  [UserStatus.SESSION_EXPIRED, failure('banner.sessionExpired')],
]);
