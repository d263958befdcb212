/** Providers whose accounts open ours. */
export enum SsoType {
  GOOGLE = 'google',
  APPLE = 'apple',
  COINBASE = 'coinbase',
}

/** Where the sign-in with each provider starts; a provider that is not offered is missing. */
export type SsoLinks = Partial<Record<SsoType, string>>;
