import { TestBed } from '@angular/core/testing';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { MobileReportCalculationHandler } from './mobile-report-calculation-handler.service';
import { requestStoreReview } from './phone/app-store';
import { FakePhone } from './phone/fake-phone';

const { COMPLETED, COMPLETED_WITH_FALLBACK, ERROR, PROCESSING } = CalculationStatus;

describe('MobileReportCalculationHandler', () => {
  const phone = new FakePhone();
  afterEach(() => phone.remove());

  it('asks for a review at the 1st, 3rd, 5th success of a year', async () => {
    phone.install('ios');
    // From the second call on the plug-in answers within the same turn.
    await requestStoreReview();
    const handler = TestBed.inject(MobileReportCalculationHandler);
    const asked: number[] = [];
    const results = [
      [2023, COMPLETED, 1],
      [2023, COMPLETED, 1],
      [2023, PROCESSING, 1],
      [2023, COMPLETED, 2],
      [2023, PROCESSING, 2],
      [2023, COMPLETED, 3],
      [2022, PROCESSING, 2],
      [2023, COMPLETED, 5],
      [2023, ERROR, 4],
      [2023, COMPLETED_WITH_FALLBACK, 5],
    ] as const;
    for (const [index, [year, status, totalSuccessfulCalculations]] of results.entries()) {
      phone.answers['InAppReview.requestReview'] = () => void asked.push(index);
      handler.calculationResultChangeEvent$.next({ result: { year, status, totalSuccessfulCalculations } });
      await new Promise(resolve => setTimeout(resolve));
    }
    expect(asked).toEqual([5, 9]);
  });
});
