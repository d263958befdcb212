import { UserStatus } from '@core/navigation/navigation-routes';

interface StatusMessage {
  textKey: string;
  isSuccess: boolean;
}

/** Tells people why they landed on the sign-in page. */
export const STATUS_MESSAGES: ReadonlyMap<string | undefined, StatusMessage> = new Map([
  [UserStatus.ACTIVATION_SUCCESS, { textKey: 'banner.activationSuccess', isSuccess: true }],
  [UserStatus.ACTIVATION_FAIL, { textKey: 'banner.activationFailed', isSuccess: false }],
  [UserStatus.USER_DELETED, { textKey: 'banner.userDeleted', isSuccess: true }],
  [UserStatus.DELETE_USER_VALIDATION_FAIL, { textKey: 'banner.userDeleteFailed', isSuccess: false }],
  [UserStatus.SESSION_EXPIRED, { textKey: 'banner.sessionExpired', isSuccess: false }],
]);
