import { Refusal } from '../http/refusal';
import { toLanguage } from '../texts/text-tables';

const TEXTS = {
  wrongPassword: {
    en: 'The email address or the password is wrong.',
    de: 'Die E-Mail-Adresse oder das Passwort ist falsch.',
  },
  wrongCode: {
    en: 'This code is wrong. Check it and try again.',
    de: 'Dieser Code ist falsch. Prüfe ihn und versuche es noch einmal.',
  },
  emailTaken: {
    en: 'There is an account with this email address already.',
    de: 'Mit dieser E-Mail-Adresse gibt es schon ein Konto.',
  },
  unknownLink: {
    en: 'This link is unknown or has expired.',
    de: 'Dieser Link ist unbekannt oder abgelaufen.',
  },
};

/**
 * A failure that users read as it stands. In the browser's language, since most of them come before the sign-in.
 * The text stands in both members because the pages outside the sign-in read `error` alone.
 */
export function refuse(status: number, text: keyof typeof TEXTS, headers: Headers): Refusal {
  const message = TEXTS[text][toLanguage(headers.get('Accept-Language'))];
  return new Refusal(status, { message, error: message });
}
