/** Absolute paths that the client itself navigates to. */
export enum NavigationRoutes {
  Setup = '/setup',
  SetupIntegration = '/setup/integration/add',
  SetupSuccess = '/setup/success',
  Login = '/login',
  Dashboard = '/dashboard',
  /** Clients and Members are pages of the tax-advisor edition; elsewhere they end on the dashboard. */
  Clients = '/clients',
  Members = '/members',
  AccountSettings = '/user/settings',
  Notifications = '/user/notifications',
  Organizations = '/user/organizations',
  Report = '/reports',
  ForgotPassword = '/forgot-password',
  AddIntegration = '/integration/add',
  AddIntegrationExchange = '/integration/add/exchange',
  AddIntegrationManual = '/integration/add/manual',
  AddIntegrationExcel = '/integration/add/excel',
  Transactions = '/transactions',
  Register = '/register',
  Unrealised = '/unrealized',
  Migration = '/integration/migration',
}

/** Segments below "/integration/add"; the empty one is the catalogue. */
export enum AddIntegrationRoute {
  ROOT = '',
  MANUAL = 'manual',
  BLOCKCHAIN = 'blockchain',
  EXCHANGE = 'exchange',
  WALLET = 'wallet',
  EXCEL = 'excel',
  GOVERNMENT_UPLOAD = 'government-upload',
  FUTURE_EXCHANGE = 'future-exchange',
  FUTURE_BLOCKCHAIN = 'future-blockchain',
}

/** Values of the dashboard's query parameter `tabId`. */
export enum DashboardHoldingTab {
  HOLDINGS = 'holdings',
  INTEGRATIONS = 'integrations',
  NFT = 'nft',
  INSIGHTS = 'insights',
}

/** Values of the query parameter `status` of "/login": why the user landed there. */
export enum UserStatus {
  ACTIVATION_SUCCESS = 'activation-success',
  ACTIVATION_FAIL = 'activation-fail',
  USER_DELETED = 'user-deleted',
  DELETE_USER_VALIDATION_FAIL = 'delete-user-validation-fail',
  SESSION_EXPIRED = 'session-expired',
  RESET_PASSWORD_VALIDATION_FAIL = 'reset-password-validation-fail',
  EMAIL_UPDATE_SUCCESS = 'email-update-success',
  LINK_EXPIRED = 'link-expired',
  /** A link or another tab has signed people in, who typed no address. */
  ACCOUNT_CHANGED = 'account-changed',
}

/** Whether people stay at an address when their session ends. Some hold a code that must not get into another address. */
export const isOpenWithoutSession = (url: string): boolean =>
  /^\/(reset-password|delete-account-confirmation)\b|[?&](m=|u=|status=user-deleted)/.test(url);
