import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeEach, describe, expect, it } from 'vitest';
import type { TranslationsAnswer, UserAnswer } from '../../src/data/user/user.wire';
import en from '../texts/en.json';
import { CallTable } from './call-table';
import { CLIENT, SERVER, TestClient } from './test-client';

let client: TestClient;

beforeEach(() => {
  client = new TestClient();
});

describe('table of calls', () => {
  it.each([
    ['/v1/integrations/7', '{id}', { id: '7' }],
    ['/v1/integrations/groups', 'groups', {}],
    ['/v1/integrations/groups/sync', 'groups/{id}', { id: 'sync' }],
    ['/v1/integrations/a%3Ab/sync', '{id}/sync', { id: 'a:b' }],
  ])('%s is answered by %s', (path, name, params) => {
    const table = new CallTable();
    for (const own of ['{id}', '{id}/sync', 'groups', 'groups/{id}'])
      table.on(`GET MAIN /v1/integrations/${own}`, () => own);
    const found = table.find('GET', 'MAIN', path);
    expect(found?.call.name).toBe(`GET MAIN /v1/integrations/${name}`);
    expect(found?.params).toEqual(params);
  });
});

describe('access', () => {
  it('needs a token for all but the open calls and market data', async () => {
    const statuses = await Promise.all(
      (
        [
          'GET MAIN /v1/users',
          'GET TAX /taxCategories',
          'GET MAIN /v1/maintenance',
          'GET MARKET /wallet-groups',
          'GET MARKET /baskets',
        ] as const
      ).map(async name => (await client.send(name, { token: 'forged' })).status),
    );
    expect(statuses).toEqual([401, 401, 200, 200, 200]);
  });

  it('lets a client of another origin ask first, without a token', async () => {
    const response = await client.app.request(`${SERVER}/main/v1/users`, {
      method: 'OPTIONS',
      headers: {
        Origin: CLIENT,
        'Access-Control-Request-Method': 'PATCH',
        'Access-Control-Request-Headers': 'authorization,x-frontend-url',
      },
    });
    expect(response.ok).toBe(true);
    expect(response.headers.get('Access-Control-Allow-Origin')).toBe('*');
    expect(response.headers.get('Access-Control-Allow-Methods')).toContain('PATCH');
    expect(response.headers.get('Access-Control-Allow-Headers')).toContain('X-Frontend-Url');
  });

  it('lets it read failures too', async () => {
    const response = await client.send('GET MAIN /v1/users', { headers: { Origin: CLIENT } });
    expect(response.status).toBe(401);
    expect(response.headers.get('Access-Control-Allow-Origin')).toBe('*');
  });
});

describe('control', () => {
  it('expires the tokens given out so far', async () => {
    const old = await client.signIn();
    await client.control({ expireTokens: true });
    expect((await client.send('GET MAIN /v1/users', { token: old })).status).toBe(401);
    expect((await client.send('GET MAIN /v1/users', { token: await client.signIn() })).status).toBe(200);
  });

  it('closes the main calls for maintenance, until it is over', async () => {
    const token = await client.signIn();
    const state = async () => [
      await client.read('GET MAIN /v1/maintenance'),
      (await client.send('GET MAIN /v1/users', { token })).status,
      (await client.send('GET MARKET /wallet-groups')).status,
    ];
    await client.control({ maintenance: true });
    expect(await state()).toEqual([{ enabled: true, databaseDown: false }, 503, 200]);
    await client.control({ maintenance: false });
    expect(await state()).toEqual([{ enabled: false, databaseDown: false }, 200, 200]);
  });

  it('fails the next answers of a call, then no more', async () => {
    const token = await client.signIn();
    await client.control({
      fail: { call: 'GET MAIN /v1/users', status: 500, times: 2, failure: { error: 'Oh no' } },
    });
    const answers = [];
    for (let count = 0; count < 3; count++) answers.push(await client.send('GET MAIN /v1/users', { token }));
    expect(answers.map(({ status }) => status)).toEqual([500, 500, 200]);
    expect(await answers[0]?.json()).toEqual({ error: 'Oh no' });
  });

  it('holds back an answer, so that a younger one overtakes it', async () => {
    const token = await client.signIn();
    await client.control({ delay: { call: 'GET MAIN /v1/users', seconds: 0.05 } });
    const arrived: (string | null | undefined)[] = [];
    const ask = async () => {
      const { data } = await client.read<UserAnswer>('GET MAIN /v1/users', { token });
      arrived.push(data.city);
    };
    const late = ask();
    await client.read('PATCH MAIN /v1/users', { token, body: { city: 'Kiel' } });
    await ask();
    await late;
    expect(arrived).toEqual(['Kiel', 'Hamburg']);
  });

  it('refuses a call that does not exist, and other machines', async () => {
    expect((await client.control({ fail: { call: 'GET MAIN /v1/user' } })).status).toBe(400);
    expect((await client.control({ delay: { call: 'GET MAIN /v1/user', seconds: 1 } })).status).toBe(400);
    expect((await client.control({ maintenance: true }, '192.168.1.20')).status).toBe(403);
    expect((await client.control({ maintenance: false }, '::ffff:127.0.0.1')).status).toBe(204);
  });
});

it('sends every text under its key, with pictures of this server', async () => {
  const { data } = await client.read<TranslationsAnswer>('GET MAIN /v1/translations/en');
  const textOf = (key: string): unknown =>
    key.split('.').reduce<unknown>((record, name) => (record as Record<string, unknown>)[name], data);
  const missing = Object.keys(en).filter(key => typeof textOf(key) !== 'string');
  expect(missing).toEqual([]);
  expect(textOf('onboarding.welcome.video.src')).toBe(`${SERVER}/cdn/videos/welcome-en.mp4`);
});

describe('downloads', () => {
  it.each([
    ['/cdn/images/coins/btc.svg', 'image/svg+xml', '<svg'],
    ['/cdn/videos/welcome-de.jpg', 'image/svg+xml', '<svg'],
    ['/cdn/videos/welcome-de.mp4', 'video/mp4', 'ftyp'],
    ['/files/report-2025.pdf', 'application/pdf', '%PDF'],
    ['/files/any.xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'PK'],
  ])('%s is %s', async (path, type, start) => {
    const response = await client.app.request(path);
    expect(response.headers.get('Content-Type')).toContain(type);
    expect((await response.text()).slice(0, 12)).toContain(start);
  });

  it('draws the same picture behind the resizing service', async () => {
    const own = `${SERVER}/cdn/images/countries/germany.svg`;
    const resized = `${SERVER}/cdn/cdn-cgi/image/width=100,quality=45,anim=false,onerror=redirect/${own}`;
    const [plain, behind] = await Promise.all(
      [own, resized].map(async url => (await client.app.request(url)).text()),
    );
    expect(behind).toBe(plain);
  });
});

describe('finished client build', () => {
  const clientDir = mkdtempSync(join(tmpdir(), 'client-'));
  writeFileSync(join(clientDir, 'index.html'), '<app-root>');
  writeFileSync(join(clientDir, 'main-ABCDEF12.js'), 'start()');
  afterAll(() => rmSync(clientDir, { recursive: true }));

  it.each([
    ['/', 200, '<app-root>', 'no-cache'],
    ['/reset-password/demo-reset', 200, '<app-root>', 'no-cache'],
    ['/main-ABCDEF12.js', 200, 'start()', 'public, max-age=31536000, immutable'],
    ['/main-ABCDEF13.js', 404, '404 Not Found', null],
  ])('answers %s with %i', async (path, status, text, cacheControl) => {
    const response = await new TestClient({ clientDir }).app.request(path);
    expect(response.status).toBe(status);
    expect(await response.text()).toBe(text);
    expect(response.headers.get('Cache-Control')).toBe(cacheControl);
  });
});
