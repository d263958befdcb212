/*
 * Wires the account routes to the user store, the sessions and the second factor. Handlers
 * registered with `onOpen` find their account through the request body or the remembered reset
 * address, while those registered with `on` work on the `user` they are handed. Refusals are
 * thrown before anything is changed, so a refused call leaves the account as it was. A password
 * reset takes two calls that share `resetEmail`.
 */
import type {
  ChangeEmailBody,
  ChangePasswordBody,
  DeleteUserBody,
  RegisterBody,
  RequestPasswordResetBody,
  ResetPasswordByTokenBody,
  TwoFaDisableBody,
  TwoFaEnableBody,
  TwoFaInitAnswer,
} from '../../src/data/user/user.wire';
import type { Calls } from '../http/calls';
import { Refusal } from '../http/refusal';
import type { Sessions } from '../http/sessions';
import type { DemoUsers } from './demo-users';
import { DEMO_EMAIL } from './demo-users';
import { refuse } from './refusals';
import type { SecondFactor } from './second-factor';
import { SECRETS } from './secrets';

/** Registration, password, e-mail address, second factor, and the end of an account. */
export function registerAccountCalls(
  calls: Calls,
  { users, sessions, secondFactor }: { users: DemoUsers; sessions: Sessions; secondFactor: SecondFactor },
): void {
  calls.onOpen('POST MAIN /v1/users/register', ({ body, headers }) => {
    const registration = body as RegisterBody;
    if (users.find(registration.email)) throw refuse(422, 'emailTaken', headers);
    users.register(registration);
  });

  // The printed token stands for that of the last mail.
  let resetEmail = DEMO_EMAIL;

  calls.onOpen('POST MAIN /v1/users/resetPassword', ({ body }) => {
    const { email } = body as RequestPasswordResetBody;
    if (!users.find(email)) throw new Refusal(404, { errorKey: 'emailDoesNotExist' });
    // Set only after the account was found, so a request for an unknown address leaves the earlier
    // one in place. A later request replaces it.
    resetEmail = email;
  });

  calls.onOpen('PATCH MAIN /v1/users/resetPassword', ({ body, headers }) => {
    const { resetToken, password } = body as ResetPasswordByTokenBody;
    // Looked up again because the account may have been deleted or given another address since the
    // request; both end in the same 404 as a wrong token.
    const user = users.find(resetEmail);
    if (!user || resetToken !== SECRETS.resetToken) throw refuse(404, 'unknownLink', headers);
    user.password = password;
  });

  calls.on('PATCH MAIN /v1/users/changePassword', ({ user, body }) => {
    user.password = (body as ChangePasswordBody).newPassword;
  });

  calls.on('PATCH MAIN /v1/users/changeEmail', ({ user, body, headers }) => {
    const { email } = body as ChangeEmailBody;
    const owner = users.find(email);
    // Users may send their own address again, for instance to change its capitals, since `find`
    // ignores case.
    if (owner && owner !== user) throw refuse(422, 'emailTaken', headers);
    user.settings.email = email;
  });

  calls.on('POST MAIN /v1/users/2fa/init', ({ user }): TwoFaInitAnswer => secondFactor.enrol(user));

  calls.on('POST MAIN /v1/users/2fa', ({ user, body, headers }) => {
    secondFactor.turnOn(user, (body as TwoFaEnableBody).token, headers);
  });

  calls.on('DELETE MAIN /v1/users/2fa', ({ user, body, headers }) => {
    const { token, password } = body as TwoFaDisableBody;
    // Checked before the code, so a wrong password never reaches `turnOff`.
    if (password !== user.password) throw refuse(422, 'wrongPassword', headers);
    secondFactor.turnOff(user, token, headers);
  });

  calls.on('DELETE MAIN /v1/users/reset', ({ user }) => users.reset(user));

  calls.on('PUT MAIN /v1/users/delete', ({ user, body }) => {
    if (!(body as DeleteUserBody).hasAccepted)
      throw new Refusal(422, { message: 'The deletion was not confirmed' });
    // Removing the user does not end sessions, so they are closed in a step of their own.
    users.remove(user);
    sessions.closeAllOf(user);
  });
}
