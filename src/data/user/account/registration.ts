/** What the registration page asks and knows. */
export interface RegistrationInput {
  email: string;
  password: string;
  acceptedTerms: true;
  /** Who sent the user, from the page's address. */
  referral?: string;
  registerUrl: string;
  language: string;
  /** Registers an advisor; the two names belong to this edition. */
  isKor: boolean;
  organizationName?: string;
  memberName?: string;
  /** Id that the affiliate script gives a recommended visitor. */
  firstPromoterReferral?: string;
}
