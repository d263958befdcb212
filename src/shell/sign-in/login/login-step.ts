/** What the card of the sign-in page asks for. */
export enum LoginStep {
  LOGIN = 'login',
  TWO_FA = 'two-fa',
}
