import { TestBed } from '@angular/core/testing';
import { toWallClockDate } from '@core/dates/dates';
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
      'a wallet, with one more chain and other names at the second try',
      service => service.createMany({ integrations: [ethereum], group }),
      service =>
        service.createMany({
          integrations: [{ ...ethereum, name: 'Main' }, polygon],
          group: { ...group, name: 'Bag' },
        }),
      ['Bag: Main,Poly'],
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

  it('gets what is typed for another try, whatever was connected in between', async () => {
    const data = TestBed.inject(IntegrationDataService);
    const retry = { ...exchange, name: 'Yours', params: { exchangeId: 7, key: 'k', secret: 'right' } };
    const date = toWallClockDate(new Date('2024-02-01T00:00:00Z'));
    const loseAnswer = async (request: IntegrationCreateRequest) => {
      nextIsStored = true;
      await expect(firstValueFrom(creation.create(request))).rejects.toBeInstanceOf(LostAnswerError);
    };
    await loseAnswer({ ...exchange, params: { ...retry.params, secret: 'wrong', importFromDate: date } });
    const other = await firstValueFrom(
      creation.create({ ...exchange, params: { ...retry.params, key: 'other' } }),
    );
    const { id } = await firstValueFrom(creation.create(retry));
    expect(id).not.toBe(other.id);
    const stored = await firstValueFrom(data.getIntegrationByWidgetId(id));
    expect(stored).toMatchObject({ name: 'Yours', importFromDate: undefined });
    expect(stored.exchangeApiSecret).toMatch(/^rig/);

    // Somebody has renamed it meanwhile, and an older one has its name.
    await firstValueFrom(
      data.createIntegration({ ...ethereum, params: { blockchainId: 19, address: '0x1' } }),
    );
    await loseAnswer(ethereum);
    const namesakes = (await load()).filter(({ name }) => name === ethereum.name);
    const found = namesakes.sort((a, b) => b.id - a.id)[0]!;
    const rename = { widgetId: found.id, integrationName: 'Else', integrationType: found.type };
    await firstValueFrom(data.updateIntegration(rename));
    const before = await list();
    await expect(firstValueFrom(creation.create({ ...ethereum, name: 'New' }))).rejects.toBeInstanceOf(
      LostAnswerError,
    );
    expect(await list()).toEqual(before);
  });
});
