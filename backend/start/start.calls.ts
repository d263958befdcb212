import type { AnnouncementsAnswer } from '../../src/data/dashboard/dashboard.wire';
import type { MaintenanceAnswer, TranslationsAnswer } from '../../src/data/user/user.wire';
import type { Calls } from '../http/calls';
import type { Control } from '../http/control';
import { nestedTexts, toLanguage } from '../texts/text-tables';
import { announcements } from './announcements';

export function registerStartCalls(calls: Calls, control: Control): void {
  calls.onOpen('GET MAIN /v1/maintenance', (): MaintenanceAnswer => ({
    enabled: control.isInMaintenance,
    databaseDown: false,
  }));

  calls.onOpen('GET MAIN /v1/translations/{language}', ({ params, origin }): TranslationsAnswer => ({
    data: nestedTexts(toLanguage(params.language), origin),
  }));

  calls.on('GET MAIN /v1/announcements', ({ user, clientOrigin }): AnnouncementsAnswer => ({
    announcements: announcements(user.settings.language, clientOrigin),
  }));
}
