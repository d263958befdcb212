import type { MarketingAnswer, PatchMarketingBody } from '../../src/data/user/user.wire';
import type { Language } from '../texts/text-tables';

interface Texts {
  title: string;
  description: string;
}

interface Campaign {
  id: string;
  en: Texts;
  de: Texts;
}

const GROUPS: (Campaign & { campaigns: Campaign[] })[] = [
  {
    id: 'product',
    en: { title: 'Product news', description: 'What is new in Quillory.' },
    de: { title: 'Neues vom Produkt', description: 'Was es in Quillory Neues gibt.' },
    campaigns: [
      {
        id: 'features',
        en: { title: 'New features', description: 'Once a month at most.' },
        de: { title: 'Neue Funktionen', description: 'Höchstens einmal im Monat.' },
      },
      {
        id: 'integrations',
        en: { title: 'New exchanges and chains', description: 'When you can connect something new.' },
        de: { title: 'Neue Börsen und Blockchains', description: 'Wenn du etwas Neues verbinden kannst.' },
      },
    ],
  },
  {
    id: 'tax',
    en: { title: 'Tax tips', description: 'Deadlines and hints for your tax return.' },
    de: { title: 'Steuertipps', description: 'Fristen und Hinweise für deine Steuererklärung.' },
    campaigns: [
      {
        id: 'deadlines',
        en: { title: 'Deadlines', description: 'A reminder before each deadline.' },
        de: { title: 'Fristen', description: 'Eine Erinnerung vor jeder Frist.' },
      },
      {
        id: 'guides',
        en: { title: 'Guides', description: 'How to save taxes on your assets.' },
        de: { title: 'Ratgeber', description: 'Wie du bei deinen Anlagen Steuern sparst.' },
      },
    ],
  },
];

/** Subscriptions of one user. Only campaigns are kept; a group counts as subscribed while one of its campaigns is. */
export class Marketing {
  private readonly subscribed = new Set(['features', 'deadlines', 'guides']);

  update({ isSubscribed, groupId, campaignId }: PatchMarketingBody): void {
    const campaigns = GROUPS.filter(group => !groupId || group.id === groupId).flatMap(
      group => group.campaigns,
    );
    for (const { id } of campaigns) {
      if (campaignId && id !== campaignId) continue;
      if (isSubscribed) this.subscribed.add(id);
      else this.subscribed.delete(id);
    }
  }

  answer(language: Language): MarketingAnswer {
    const campaignGroups = GROUPS.map(group => {
      const campaigns = group.campaigns.map(campaign => ({
        id: campaign.id,
        ...campaign[language],
        isSubscribed: this.subscribed.has(campaign.id),
      }));
      return { id: group.id, ...group[language], isSubscribed: campaigns.some(isOn), campaigns };
    });
    return { isSubscribed: campaignGroups.some(isOn), campaignGroups };
  }
}

const isOn = ({ isSubscribed }: { isSubscribed: boolean }): boolean => isSubscribed;
