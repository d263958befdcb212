import type { TwoFaInitAnswer } from '../../src/data/user/user.wire';
import { drawQrCode } from '../pictures/qr-code';
import { SECRETS } from './secrets';

/** What a user needs to set up an authenticator app with the key. */
export function enrolmentWith(key: string): TwoFaInitAnswer {
  const address = `otpauth://totp/Quillory?secret=${key}&issuer=Quillory`;
  return {
    code: key,
    recoveryKey: SECRETS.recoveryCode,
    qrcode: `data:image/svg+xml,${encodeURIComponent(drawQrCode(address))}`,
  };
}
