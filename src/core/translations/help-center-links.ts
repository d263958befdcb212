import { environmentRecord } from '@core/environment/environment';

export interface HelpCenterLink {
  label: string;
  link: string;
}

const host = environmentRecord.helpCenterUrl;

/** By path and language. */
export const HELP_CENTER_LINKS: Partial<Record<string, Partial<Record<string, HelpCenterLink>>>> = {
  'csv.custom': {
    en: {
      label:
        'You can import your transactions via manual CSV/Excel. Click the link below to get more information.',
      link: `${host}/hc/en-us/articles/360011877920`,
    },
    de: {
      label:
        'Sie können Ihre Transaktionen via manueller CSV/Excel einbinden. Klicken Sie auf den Link um mehr Informationen zur Vorgehensweise zu erhalten.',
      link: `${host}/hc/de-at/articles/360011877920`,
    },
  },
  // Not a text key: a place in the help centre.
  'wallet.public': {
    en: {
      label:
        'Enter a valid xpub, ypub, zpub or paperwallet address for Bitcoin, Bitcoin Cash, Cardano, Dogecoin and Litecoin. For all other blockchains, just enter a valid wallet address to import your balances and transactions.',
      link: `${host}/hc/en-us/articles/360011881620`,
    },
    de: {
      label:
        'Verwende eine gültige xpub-, ypub-, zpub- oder Paperwallet-Adresse für Bitcoin, Bitcoin Cash, Cardano, Dogecoin und Litecoin. Für alle anderen Blockchains, gib einfach eine gültige Wallet-Adresse ein, um deine Balances und Transaktionen zu importieren.',
      link: `${host}/hc/de-at/articles/360011881620`,
    },
  },
  linking: {
    en: {
      label:
        'Deposits and Withdrawals of Crypto Currencies must be linked to recreate your transaction history. Click here to get more information.',
      link: `${host}/hc/en-us/articles/360015360759`,
    },
    de: {
      label:
        'Ein- und Auszahlungen von Kryptowährungen müssen verknüpft werden um den Transaktionsverlauf nachvollziehen zu können. Klicken Sie hier, um mehr Informationen zu erhalten.',
      link: `${host}/hc/de-at/articles/360015360759-Unverkn%C3%BCpfte-Transaktionen-automatisch-oder-manuell-verkn%C3%BCpfen-`,
    },
  },
  automaticLinking: {
    en: { label: '', link: `${host}/hc/en-us/articles/360015360759` },
    de: { label: '', link: `${host}/hc/de-at/articles/360015360759` },
  },
};
