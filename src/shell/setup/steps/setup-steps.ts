/** One entry of the steps bar. The label is a translation key, and tells the steps apart. */
export interface SetupStep {
  label: string;
}

export const COUNTRY_STEP: SetupStep = { label: 'onboarding.stepCountry' };
export const PORTFOLIO_STEP: SetupStep = { label: 'onboarding.stepPortfolio' };
export const OVERVIEW_STEP: SetupStep = { label: 'onboarding.stepOverview' };
