/** Entries of the main menu and the actions beside it; the environment record lists those a build shows. */
export enum MainMenuItemId {
  Dashboard = 'dashboard',
  Transactions = 'transactions',
  Clients = 'clients',
  Members = 'members',
  Report = 'report',
  UnrealizedGains = 'unrealizedGains',
  AddIntegration = 'addIntegration',
  AddMember = 'addMember',
  AddClient = 'addClient',
  Calculate = 'calculate',
}

export enum UserMenuItemId {
  ACCOUNT_SETTINGS = 'accountSettings',
  ADVISORY = 'advisory',
  OPEN_AI_CHAT = 'openAiChat',
  HELP_CENTER = 'helpCenter',
  DISCORD = 'discord',
  FORUM = 'forum',
  PERSONAL_ACCOUNT = 'personalAccount',
}
