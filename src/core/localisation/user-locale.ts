export enum UserLocale {
  EN = 'en',
  DE = 'de',
}
