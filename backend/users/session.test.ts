import { beforeEach, describe, expect, it } from 'vitest';
import type { LoginChallenge, Session, UserAnswer, UserSsoSession } from '../../src/data/user/user.wire';
import { CLIENT, PASSWORD, TestClient } from '../http/test-client';
import { SECRETS } from './secrets';

let client: TestClient;

beforeEach(() => {
  client = new TestClient();
});

async function emailOf(token: string): Promise<string> {
  return (await client.read<UserAnswer>('GET MAIN /v1/users', { token })).data.email;
}

describe('password', () => {
  const logIn = (credentials: object) =>
    client.send('POST MAIN /v1/users/login', {
      body: { email: 'demo@example.com', password: PASSWORD, ...credentials },
    });

  it('opens a session that the user record can be read with', async () => {
    expect(await emailOf(await client.signIn(' Demo@Example.com'))).toBe('demo@example.com');
  });

  it.each([
    ['a wrong password', { password: 'other' }],
    ['an unknown address', { email: 'nobody@example.com' }],
    ['a wrong password in agent mode', { password: 'other', loginAsEmail: 'new@example.com' }],
    ['an unknown user in agent mode', { loginAsEmail: 'nobody@example.com' }],
  ])('refuses %s', async (_, credentials) => {
    const response = await logIn(credentials);
    expect(response.status).toBe(422);
    expect(await response.json()).toMatchObject({ message: 'The email address or the password is wrong.' });
  });

  it('signs an agent in as another user', async () => {
    const { data } = (await (await logIn({ loginAsEmail: 'new@example.com' })).json()) as { data: Session };
    expect(await emailOf(data.accessToken)).toBe('new@example.com');
  });
});

describe('second factor', () => {
  const credentials = { email: 'code@example.com', password: PASSWORD, loginAsEmail: '' };

  async function challenge(headers?: Record<string, string>): Promise<LoginChallenge & Partial<Session>> {
    const sent = { body: credentials, ...(headers && { headers }) };
    return (await client.read<{ data: LoginChallenge }>('POST MAIN /v1/users/login', sent)).data;
  }

  const enter = async (token: string, doNotAskAgain = false, loginToken?: string) =>
    client.send('POST MAIN /v1/users/2fa/auth', {
      body: { token, doNotAskAgain, loginToken: loginToken ?? (await challenge()).loginToken },
    });

  it('takes the code after a wrong one', async () => {
    const { loginToken, accessToken } = await challenge();
    expect(accessToken).toBeUndefined();
    expect((await enter('111111', false, loginToken)).status).toBe(422);
    const { data } = (await (await enter(SECRETS.oneTimeCode, false, loginToken)).json()) as {
      data: Session;
    };
    expect(await emailOf(data.accessToken)).toBe('code@example.com');
  });

  it('leads back to the password after a late code, for good', async () => {
    const { loginToken } = await challenge();
    for (const code of [SECRETS.lateCode, SECRETS.oneTimeCode]) {
      expect(await (await enter(code, false, loginToken)).json()).toEqual({ errorKey: 'twoFaTimedOut' });
    }
  });

  it('is turned off by the recovery code', async () => {
    const { data } = (await (await enter(SECRETS.recoveryCode)).json()) as {
      data: { twoFaForceDisabled: boolean };
    };
    expect(data.twoFaForceDisabled).toBe(true);
    expect((await challenge()).accessToken).toBeTruthy();
  });

  it('is not asked for again in a browser that the user trusts, but in every other', async () => {
    const cookie = (await enter(SECRETS.oneTimeCode, true)).headers.get('Set-Cookie')?.split(';')[0] ?? '';
    expect((await challenge({ Cookie: cookie })).accessToken).toBeTruthy();
    expect((await challenge()).accessToken).toBeUndefined();
  });
});

describe('links', () => {
  it('signs in with the magic link and refuses any other', async () => {
    const { data } = await client.read<{ data: Session }>(`GET MAIN /v1/magicLink/${SECRETS.magicLink}`);
    expect(await emailOf(data.accessToken)).toBe('demo@example.com');
    expect((await client.send('GET MAIN /v1/magicLink/other')).status).toBe(404);
  });

  it('comes back from single sign-on to the page that asked, with a session in the token', async () => {
    const { google } = await client.read<{ google: string }>('GET MAIN /v1/sso');
    const response = await client.app.request(`${google}&state=e30=`);
    const location = new URL(response.headers.get('Location') ?? '');
    expect(location.origin + location.pathname).toBe(`${CLIENT}/sso`);

    const decode = (text = '') => JSON.parse(Buffer.from(text, 'base64url').toString()) as unknown;
    const session = decode(location.searchParams.get('u')?.split('.')[0]) as UserSsoSession;
    expect(session.isNewUser).toBe(false);
    expect(decode(session.accessToken.split('.')[1])).toEqual({ email: 'demo@example.com' });
    expect(await emailOf(session.accessToken)).toBe('demo@example.com');
  });

  it('sends no session to an address that only a forged link names', async () => {
    const response = await client.app.request('/main/v1/sso/google?start=https://elsewhere.test');
    expect(response.status).toBe(404);
  });
});

it('ends only the session that signs out', async () => {
  const [first, second] = [await client.signIn(), await client.signIn()];
  await client.read('DELETE MAIN /v1/users/logout', { token: first });
  expect((await client.send('GET MAIN /v1/users', { token: first })).status).toBe(401);
  expect((await client.send('GET MAIN /v1/users', { token: second })).status).toBe(200);
});
