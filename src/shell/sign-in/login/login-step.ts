export enum LoginStep {
  LOGIN = 'login',
  TWO_FA = 'two-fa',
}
