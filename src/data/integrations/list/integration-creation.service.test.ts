import { TestBed } from '@angular/core/testing';
import { LostAnswerError } from '@core/errors/lost-answer';
import { isIntegrationGroup } from '@core/integrations/integration-type';
import { connectTo, createLocalBackEnd } from '@data/local-back-end.fixture';
import type { Observable } from 'rxjs';
import { firstValueFrom } from 'rxjs';
import { IntegrationCreationService } from './integration-creation.service';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationCreateRequest } from './integration-requests';

const ethereum: IntegrationCreateRequest = {
  name: 'Ether',
  type: 'blockchain',
  params: { blockchainId: 19, address: '0xa' },
};
const polygon = { ...ethereum, name: 'Poly', params: { blockchainId: 139, address: '0xa' } };
const again = { ...ethereum, name: 'Again', connectedBefore: 1 };
const exchange: IntegrationCreateRequest = {
  name: 'Mine',
  type: 'exchange',
  params: { exchangeId: 7, key: 'k', secret: 's' },
};
const group = { name: 'Purse', groupTypeId: 1 };

type Try = (creation: IntegrationCreationService) => Observable<unknown>;

describe('an integration whose answer got lost', () => {
  let creation: IntegrationCreationService;
  /** Whether the next creation reaches the server, whose answer doesn't arrive in either case. */
  let nextIsStored: boolean | null;

  beforeEach(async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const backEnd = await createLocalBackEnd();
    const request = async (url: string, init: RequestInit) => {
      if (nextIsStored === null || init.method !== 'POST' || !/v\d\/integrations$/.test(url)) {
        return backEnd.app.request(url, init);
      }
      if (nextIsStored) await backEnd.app.request(url, init);
      nextIsStored = null;
      throw new TypeError('Failed to fetch');
    };
    nextIsStored = null;
    await connectTo({ app: { request }, signIn: () => backEnd.signIn() });
    vi.stubGlobal('fetch', vi.fn(fetch));
    creation = TestBed.inject(IntegrationCreationService);
  });

  afterEach(() => void vi.unstubAllGlobals());

  const load = async () => {
    const pagination = { page: 1, size: 100, items: 0 };
    const data = TestBed.inject(IntegrationDataService);
    return (await firstValueFrom(data.getIntegrations({ pagination }))).data;
  };
  const list = async () =>
    (await load()).map(item =>
      isIntegrationGroup(item) ? `${item.name}: ${item.widgets.map(({ name }) => name).join()}` : item.name,
    );

  const cases: [string, first: Try, second: Try, made: string[]][] = [
    ['an exchange', service => service.create(exchange), service => service.create(exchange), ['Mine']],
    [
      'one that is kept by hand',
      service => service.create({ name: 'Safe' }),
      service => service.create({ name: 'Safe' }),
      ['Safe'],
    ],
    [
      'an address that was there before',
      service => service.create(again),
      service => service.create(again),
      ['Again'],
    ],
    [
      'a wallet, with one more chain at the second try',
      service => service.createMany({ integrations: [ethereum], group }),
      service => service.createMany({ integrations: [ethereum, polygon], group }),
      ['Purse: Ether,Poly'],
    ],
  ];
  it.each(cases.flatMap(each => [true, false].map(isStored => [isStored, ...each] as const)))(
    'is there once after another try, stored before: %s, %s',
    async (isStored, _, first, second, made) => {
      if (made.includes(again.name)) await firstValueFrom(creation.create(ethereum));
      const before = await list();
      nextIsStored = isStored;
      await expect(firstValueFrom(first(creation))).rejects.toBeInstanceOf(LostAnswerError);
      await firstValueFrom(second(creation));
      expect((await list()).filter(name => !before.includes(name))).toEqual(made);
    },
  );

  it.each<[string, first: Try, second: Try]>([
    [
      'another secret',
      service => service.create(exchange),
      service => service.create({ ...exchange, params: { exchangeId: 7, key: 'k', secret: 'right' } }),
    ],
    [
      'another name',
      service => service.create(exchange),
      service => service.create({ ...exchange, name: 'Else' }),
    ],
    [
      'another name of its wallet',
      service => service.createMany({ integrations: [ethereum], group }),
      service => service.createMany({ integrations: [ethereum, polygon], group: { ...group, name: 'Bag' } }),
    ],
  ])('stays as it is, like its namesakes, when the next try has %s', async (_, first, second) => {
    nextIsStored = true;
    await expect(firstValueFrom(first(creation))).rejects.toBeInstanceOf(LostAnswerError);
    const namesake = { ...exchange, params: { exchangeId: 7, key: 'other', secret: 'other' } };
    await firstValueFrom(TestBed.inject(IntegrationDataService).createIntegration(namesake));
    const fetched = vi.mocked(fetch);
    fetched.mockClear();
    await expect(firstValueFrom(second(creation))).rejects.toBe('addIntegration.duplicateExists');
    expect(fetched.mock.calls.map(([url]) => url)).toEqual([expect.stringMatching(/checkIfExists$/)]);
  });
});
