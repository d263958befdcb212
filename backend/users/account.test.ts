/*
 * Runs the account calls through a `TestClient` and judges them by answers, status codes and later
 * sign-ins. Before each test a new client signs in and `token` is replaced, so tests do not rely
 * on each other's tokens. Within a test the order of steps matters, because later expectations
 * build on the state that earlier calls left. One test calls `codeAt` and `drawQrCode` directly
 * instead.
 */
import { createHash } from 'node:crypto';
import { beforeEach, describe, expect, it } from 'vitest';
import type { IntegrationCountsAnswer } from '../../src/data/integrations/integrations.wire';
import type {
  MarketingAnswer,
  OrganizationsAnswer,
  TwoFaInitAnswer,
  User,
  UserAnswer,
} from '../../src/data/user/user.wire';
import { PASSWORD, SERVER, TestClient } from '../http/test-client';
import { drawQrCode } from '../pictures/qr-code';
import { codeAt } from './one-time-codes';
import { SECRETS } from './secrets';

let client: TestClient;
let token: string;

beforeEach(async () => {
  client = new TestClient();
  token = await client.signIn();
});

/**
 * The default is evaluated at each call, so it picks up the token of the running test. Pass `own`
 * to read another account.
 */
const userOf = async (own = token): Promise<User> =>
  (await client.read<UserAnswer>('GET MAIN /v1/users', { token: own })).data;

describe('registration', () => {
  const registration = {
    email: 'Mira@example.com',
    password: 'own-password',
    hasAcceptedTerms: true,
    language: 'de',
  };

  it('makes a user who has to go through the first start', async () => {
    await client.read('POST MAIN /v1/users/register', { body: registration });
    const own = await client.signIn('mira@example.com', 'own-password');
    const user = await userOf(own);
    expect(user).toMatchObject({
      language: 'de',
      twoFaEnabled: false,
      asset: { ticker: 'EUR', basketId: 203 },
    });
    // Missing preferences mark an account that has not been through the first start; the PATCH
    // below supplies them.
    expect(user.preferences).toBeUndefined();
    const counts = await client.read<IntegrationCountsAnswer>('GET MAIN /v1/integrations/counts', {
      token: own,
    });
    expect(counts.overall).toBe(0);

    const setup = { country: 'ch', zephylBasketId: 231, language: 'de', timezone: 'Europe/Zurich' };
    const { data } = await client.read<UserAnswer>('PATCH MAIN /v1/users', {
      token: own,
      body: { ...setup, preferences: { theme: 2 } },
    });
    // Only `theme` was sent, so `autoSyncEnabled` has to be filled in by the back end. The basket
    // id 231 must come back as the asset CHF, in place of the EUR set at registration.
    expect(data).toMatchObject({
      country: 'ch',
      asset: { ticker: 'CHF', image: `${SERVER}/cdn/images/coins/chf.svg` },
      preferences: { theme: 2, autoSyncEnabled: true },
    });
  });

  it('refuses an address that has an account', async () => {
    const body = { ...registration, email: 'DEMO@example.com' };
    expect((await client.send('POST MAIN /v1/users/register', { body })).status).toBe(422);
    // The refused registration must not have replaced the existing account or its password.
    await client.signIn('demo@example.com', PASSWORD);
  });
});

it('changes the settings that are sent and keeps all others', async () => {
  // `firstname: null` must be stored as null and not be skipped as if it were missing. `id` and
  // `isGovernmentUser` must be ignored: the demo account starts with `isGovernmentUser` true, so
  // accepting the false would break the comparison.
  const body = { city: 'Kiel', firstname: null, id: 'forged', isGovernmentUser: false };
  const before = await userOf();
  const { data } = await client.read<UserAnswer>('PATCH MAIN /v1/users', { token, body });
  expect(data).toEqual({ ...before, city: 'Kiel', firstname: null });
});

it('follows a change of the address and the password', async () => {
  await client.read('PATCH MAIN /v1/users/changeEmail', { token, body: { email: 'alex@example.com' } });
  await client.read('PATCH MAIN /v1/users/changePassword', { token, body: { newPassword: 'another' } });
  await client.signIn('alex@example.com', 'another');
  // Uses the new address with the old password, so the refusal can only come from the password.
  await expect(client.signIn('alex@example.com', PASSWORD)).rejects.toThrow('422');
  // This address belongs to another account that exists from the start.
  const taken = await client.send('PATCH MAIN /v1/users/changeEmail', {
    token,
    body: { email: 'new@example.com' },
  });
  expect(taken.status).toBe(422);
});

it('sets a new password for the address that asked, with the token of the mail only', async () => {
  const ask = (email: string) => client.send('POST MAIN /v1/users/resetPassword', { body: { email } });
  const set = (resetToken: string) =>
    client.send('PATCH MAIN /v1/users/resetPassword', { body: { resetToken, password: 'fresh' } });
  expect(await (await ask('nobody@example.com')).json()).toEqual({ errorKey: 'emailDoesNotExist' });
  // Without this request the token would apply to the demo account, which is where the remembered
  // address starts.
  await ask('new@example.com');
  // A wrong token must not use up the request: the right one still works in the next step.
  expect((await set('other')).status).toBe(404);
  expect((await set(SECRETS.resetToken)).ok).toBe(true);
  await client.signIn('new@example.com', 'fresh');
  // The demo account keeps its password, so the reset reached only the address that asked.
  await client.signIn('demo@example.com', PASSWORD);
});

it('turns the second factor on with a code, and off with code and password', async () => {
  const send = async (name: 'POST' | 'DELETE', body: object) =>
    (await client.send(`${name} MAIN /v1/users/2fa`, { token, body })).ok;
  expect(await send('POST', { token: '999999' })).toBe(false);
  expect(await send('POST', { token: SECRETS.oneTimeCode })).toBe(true);
  expect((await userOf()).twoFaEnabled).toBe(true);
  // The code is right here, so the refusal is due to the password alone. The next call differs
  // only in the password and succeeds.
  expect(await send('DELETE', { token: SECRETS.oneTimeCode, password: 'wrong' })).toBe(false);
  expect(await send('DELETE', { token: SECRETS.oneTimeCode, password: PASSWORD })).toBe(true);
  expect((await userOf()).twoFaEnabled).toBe(false);
});

it('takes the codes of an authenticator app with the newest key', async () => {
  const enrol = () => client.read<TwoFaInitAnswer>('POST MAIN /v1/users/2fa/init', { token });
  const turnOn = async (code: string) =>
    (await client.send('POST MAIN /v1/users/2fa', { token, body: { token: code } })).ok;
  // The awaits run one after the other, so `second` is certainly the newer key.
  const [first, second] = [await enrol(), await enrol()];
  expect(second.qrcode).toContain('svg');
  // Enrolling again has to invalidate the first key, even for a code that is correct for the
  // current time.
  expect(await turnOn(codeAt(first.code, Date.now()))).toBe(false);
  expect(await turnOn(codeAt(second.code, Date.now()))).toBe(true);
});

it('reckons codes and draws keys as authenticator apps do', () => {
  // From the standard for these codes: the key "12345678901234567890" after 59 seconds.
  expect(codeAt('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ', 59_000)).toBe('287082');
  // Of a picture that a reader was seen to read.
  const picture = drawQrCode('otpauth://totp/Quillory?secret=JBSWY3DPEHPK3PXP&issuer=Quillory');
  // Pins the picture byte for byte: any change to the drawing alters the digest, even a harmless
  // one. Let a QR reader read the new picture before updating the snapshot.
  expect(createHash('sha1').update(picture).digest('hex')).toMatchInlineSnapshot(
    `"5ff1ffcdd9d827ca9b8352f13a12b45199c8cad6"`,
  );
});

describe('end of the data', () => {
  it('empties the account and keeps its settings', async () => {
    const before = await userOf();
    await client.read('DELETE MAIN /v1/users/reset', { token });
    const counts = await client.read<IntegrationCountsAnswer>('GET MAIN /v1/integrations/counts', { token });
    expect(counts).toEqual({ overall: 0, deactivated: 0 });
    // Compares the whole settings object, so reset may touch the data of the account but none of
    // its settings.
    expect(await userOf()).toEqual(before);
  });

  it('removes the account once that was confirmed', async () => {
    const remove = (hasAccepted: boolean) =>
      client.send('PUT MAIN /v1/users/delete', { token, body: { hasAccepted } });
    // The refused call comes first and must leave the account intact, or the confirmed one could
    // not succeed with the same token.
    expect((await remove(false)).status).toBe(422);
    expect((await remove(true)).ok).toBe(true);
    // Three ways in have to be shut: the open session, the password and the magic link, which
    // leads to the deleted demo account.
    expect((await client.send('GET MAIN /v1/users', { token })).status).toBe(401);
    await expect(client.signIn()).rejects.toThrow('422');
    expect((await client.send(`GET MAIN /v1/magicLink/${SECRETS.magicLink}`)).status).toBe(404);
  });
});

it('subscribes to a campaign, a group or everything', async () => {
  const update = (body: object) =>
    client.read<MarketingAnswer>('PATCH MAIN /v1/users/marketing', { token, body });
  // Flattens the answer to the overall flag followed by one list per group, the group's own flag
  // first and then those of its campaigns.
  const states = ({ isSubscribed, campaignGroups }: MarketingAnswer) => [
    isSubscribed,
    ...campaignGroups.map(group => [
      group.isSubscribed,
      ...group.campaigns.map(campaign => campaign.isSubscribed),
    ]),
  ];
  expect(states(await update({ isSubscribed: false }))).toEqual([
    false,
    [false, false, false],
    [false, false, false],
  ]);
  // One campaign also switches on its group and the overall flag, but not its sibling: the second
  // list reads group true, first campaign false, second campaign true.
  expect(states(await update({ isSubscribed: true, campaignId: 'guides' }))).toEqual([
    true,
    [false, false, false],
    [true, false, true],
  ]);
  // A group switches on all its campaigns, while the single campaign chosen before stays as it
  // was.
  expect(states(await update({ isSubscribed: true, groupId: 'product' }))).toEqual([
    true,
    [true, true, true],
    [true, false, true],
  ]);
});

it('lets an organization in and takes its access away', async () => {
  const list = async () =>
    (await client.read<OrganizationsAnswer>('GET MAIN /v1/users/organizations', { token })).organizations;
  // The first organization already has access, the second is only invited.
  expect((await list()).map(({ inviteAcceptedAt }) => Boolean(inviteAcceptedAt))).toEqual([true, false]);
  await client.read('PATCH MAIN /v1/users/organizations/2/accept', { token });
  await client.read('DELETE MAIN /v1/users/organizations/1', { token });
  // For arrays, `toMatchObject` also compares the length, so this proves that organization 1 is
  // gone.
  expect(await list()).toMatchObject([{ id: 2, inviteAcceptedAt: expect.any(String) as string }]);
});
