import type { Announcement } from '../../src/data/dashboard/dashboard.wire';
import type { Language } from '../texts/text-tables';

const TEXTS: Record<Language, Pick<Announcement, 'title' | 'subTitle' | 'buttonText'>> = {
  de: {
    title: 'Bereite deine Steuererklärung vor',
    subTitle: 'Berechne deinen Bericht, solange noch Zeit für Korrekturen ist.',
    buttonText: 'Zu den Berichten',
  },
  en: {
    title: 'Get ready for your tax return',
    subTitle: 'Calculate your report while there is still time for corrections.',
    buttonText: 'Go to reports',
  },
};

/** Counts down to the end of the month after the next, so that it always has some weeks left. */
export function announcements(language: Language, clientOrigin: string): Announcement[] {
  const now = new Date();
  const validUntil = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 2, 1)).toISOString();
  return [
    {
      id: 'tax-season',
      ...TEXTS[language],
      isCloseable: true,
      link: `${clientOrigin}/reports`,
      widget: { type: 'countdown', validUntil },
    },
  ];
}
