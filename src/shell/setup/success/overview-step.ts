import { environmentRecord } from '@core/environment/environment';

/** The pages that introduce the app. */
export enum OverviewStep {
  STEP_1 = 'STEP_1',
  STEP_2 = 'STEP_2',
  STEP_3 = 'STEP_3',
}

export interface OverviewContent {
  /** Translation keys; the description may carry markup. */
  header: string;
  description: string;
  illustration: string;
}

const illustrations = `${environmentRecord.cdnUrl}images/illustrations/`;

export const stepToContentMap: Record<OverviewStep, OverviewContent> = {
  [OverviewStep.STEP_1]: {
    header: 'onboarding.success.overview1.title',
    description: 'onboarding.success.overview1.description',
    illustration: `${illustrations}onboarding_1.png`,
  },
  [OverviewStep.STEP_2]: {
    header: 'onboarding.success.overview2.title',
    description: 'onboarding.success.overview2.description',
    illustration: `${illustrations}onboarding_2.png`,
  },
  [OverviewStep.STEP_3]: {
    header: 'onboarding.success.overview3.title',
    description: 'onboarding.success.overview3.description',
    illustration: `${illustrations}onboarding_3.png`,
  },
};
