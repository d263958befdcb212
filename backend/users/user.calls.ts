import type {
  DunmarettoHistoryAnswer,
  MarketingAnswer,
  OrganizationsAnswer,
  PatchMarketingBody,
  PatchUserBody,
  PatchUserSetupBody,
  Preferences,
  User,
  UserAnswer,
} from '../../src/data/user/user.wire';
import type { Calls } from '../http/calls';
import { Refusal } from '../http/refusal';
import { FIAT, toAsset } from '../ledger/assets';
import { toLanguage } from '../texts/text-tables';
import type { DemoUser } from './demo-user';

const DEFAULT_PREFERENCES: Preferences = {
  hideBalancesLTValue: 0,
  theme: 1,
  autoLinkTransfers: true,
  autoSyncEnabled: true,
};

/** Whatever else a client sends does not change the account. */
const TEXT_SETTINGS = [
  'firstname',
  'lastname',
  'addressLine1',
  'addressLine2',
  'city',
  'state',
  'zip',
  'timezone',
  'referralPartner',
] as const;

export function registerUserCalls(calls: Calls): void {
  calls.on('GET MAIN /v1/users', ({ user, origin }): UserAnswer => ({ data: toAnswer(user, origin) }));

  calls.on('PATCH MAIN /v1/users', ({ user, body, origin }): UserAnswer => {
    user.settings = { ...user.settings, ...changesOf(user.settings, body as PatchUserBody) };
    if (user.portfolio.currency !== user.settings.asset.id) user.portfolio.currency = user.settings.asset.id;
    return { data: toAnswer(user, origin) };
  });

  calls.on('GET MAIN /v1/users/marketing', ({ user }): MarketingAnswer =>
    user.marketing.answer(user.settings.language),
  );

  calls.on('PATCH MAIN /v1/users/marketing', ({ user, body }): MarketingAnswer => {
    user.marketing.update(body as PatchMarketingBody);
    return user.marketing.answer(user.settings.language);
  });

  calls.on('GET MAIN /v1/users/organizations', ({ user }): OrganizationsAnswer => ({
    organizations: user.sharedAccess.list(),
  }));

  calls.on('PATCH MAIN /v1/users/organizations/{id}/accept', ({ user, params }) =>
    user.sharedAccess.accept(params.id ?? ''),
  );

  calls.on('DELETE MAIN /v1/users/organizations/{id}', ({ user, params }) =>
    user.sharedAccess.revoke(params.id ?? ''),
  );

  calls.on('GET MAIN /v1/users/dunmarettoHistory', ({ user, origin }): DunmarettoHistoryAnswer => ({
    urls: user.historyFiles.map(name => `${origin}/files/${name}`),
  }));
}

/** The picture's address starts with the host that this request names. */
function toAnswer({ settings }: DemoUser, origin: string): User {
  const currency = FIAT.find(({ basketId }) => basketId === settings.asset.basketId);
  return { ...settings, asset: currency ? toAsset(currency, origin) : settings.asset };
}

function changesOf(settings: User, body: PatchUserBody): Partial<User> {
  if ('zephylBasketId' in body) return setupOf(settings, body);
  const { language, preferences } = body;
  return {
    ...Object.fromEntries(TEXT_SETTINGS.filter(name => name in body).map(name => [name, body[name]])),
    ...(language && { language: toLanguage(language) }),
    ...(preferences && { preferences: { ...DEFAULT_PREFERENCES, ...settings.preferences, ...preferences } }),
  };
}

function setupOf(settings: User, setup: PatchUserSetupBody): Partial<User> {
  const currency = FIAT.find(({ basketId }) => basketId === setup.zephylBasketId);
  if (!currency) throw new Refusal(422, { message: 'This is no reporting currency' });
  return {
    country: setup.country,
    language: toLanguage(setup.language),
    timezone: setup.timezone,
    asset: toAsset(currency, ''),
    preferences: { ...DEFAULT_PREFERENCES, ...settings.preferences, ...setup.preferences },
  };
}
