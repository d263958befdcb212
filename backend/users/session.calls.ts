import { randomUUID } from 'node:crypto';
import type {
  LoginAnswer,
  LoginBody,
  MagicLoginAnswer,
  TwoFaAuthAnswer,
  TwoFaAuthBody,
  UserSsoLinksAnswer,
  UserSsoSession,
} from '../../src/data/user/user.wire';
import type { Calls } from '../http/calls';
import type { Sessions } from '../http/sessions';
import type { DemoUsers } from './demo-users';
import { refuse } from './refusals';
import type { SecondFactor } from './second-factor';
import { SECRETS } from './secrets';

/** Every way in, and the way out. */
export function registerSessionCalls(
  calls: Calls,
  { users, sessions, secondFactor }: { users: DemoUsers; sessions: Sessions; secondFactor: SecondFactor },
): void {
  calls.onOpen('POST MAIN /v1/users/login', ({ body, headers }): LoginAnswer => {
    const { email, password, loginAsEmail } = body as LoginBody;
    const account = users.find(email);
    const user = loginAsEmail ? users.find(loginAsEmail) : account;
    if (!user || account?.password !== password) throw refuse(422, 'wrongPassword', headers);
    return {
      data: secondFactor.isNeeded(user, headers)
        ? { loginToken: secondFactor.start(user), twoFaForceDisabled: false }
        : sessions.open(user),
    };
  });

  calls.onOpen('POST MAIN /v1/users/2fa/auth', ({ body, headers }): Response => {
    const { token, loginToken, doNotAskAgain } = body as TwoFaAuthBody;
    const { user, isTurnedOff } = secondFactor.finish(loginToken, token, headers);
    const answer: TwoFaAuthAnswer = {
      data: { ...sessions.open(user), email: user.email, twoFaForceDisabled: isTurnedOff },
    };
    return Response.json(answer, {
      headers: doNotAskAgain ? { 'Set-Cookie': secondFactor.trust(user) } : {},
    });
  });

  calls.onOpen('GET MAIN /v1/magicLink/{code}', ({ params, headers }): MagicLoginAnswer => {
    const user = users.linked();
    if (!user || params.code !== SECRETS.magicLink) throw refuse(404, 'unknownLink', headers);
    return { data: sessions.open(user) };
  });

  calls.on('DELETE MAIN /v1/users/logout', ({ headers }) => sessions.close(headers));

  // Stands in for the pages of the providers. Where a sign-in leads back to is kept here, as an address in the
  // link itself would send a valid token wherever the link says.
  const returnOrigins = new Map<string, string>();

  calls.onOpen('GET MAIN /v1/sso', ({ origin, clientOrigin }): UserSsoLinksAnswer => {
    const start = randomUUID();
    returnOrigins.set(start, clientOrigin);
    const link = (provider: string): string => `${origin}/main/v1/sso/${provider}?start=${start}`;
    return { google: link('google'), apple: link('apple'), coinbase: link('coinbase') };
  });

  calls.onOpen('GET MAIN /v1/sso/{provider}', ({ query, headers }): Response => {
    const returnOrigin = returnOrigins.get(query.start ?? '');
    if (!returnOrigin) throw refuse(404, 'unknownLink', headers);
    const user = users.linked();
    if (!user) throw refuse(404, 'unknownLink', headers);
    const session: UserSsoSession = { ...sessions.open(user), isNewUser: false };
    const token = `${Buffer.from(JSON.stringify(session)).toString('base64url')}.e30.`;
    return new Response(null, { status: 302, headers: { Location: `${returnOrigin}/sso?u=${token}` } });
  });
}
