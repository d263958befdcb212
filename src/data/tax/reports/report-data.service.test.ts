import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FileSaver } from '@core/device/file-saver';
import { environmentRecord } from '@core/environment/environment';
import { ReportDataService } from './report-data.service';

const { taxUrl } = environmentRecord;

describe('ReportDataService', () => {
  let http: HttpTestingController;
  let service: ReportDataService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: FileSaver, useValue: { save: () => undefined } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(ReportDataService);
  });

  afterEach(() => http.verify());

  it.each([
    ['DE', null],
    ['Int', null],
    ['XX', 'Unsupported authority country: XX'],
  ])('takes the rules of %s: %j', (country, message) => {
    let outcome: unknown;
    service.getTaxReportConfiguration(2024).subscribe({
      next: ({ authority }) => (outcome = authority.country),
      error: (error: Error) => (outcome = error.message),
    });
    http.expectOne(`${taxUrl}/report/configuration/2024`).flush({ authority: { country, title: 'Office' } });
    expect(outcome).toBe(message ?? country);
  });

  it('reads times without a zone as UTC', () => {
    const seen: unknown[] = [];
    service
      .getCalculationResult(2024)
      .subscribe(({ lastSuccessfulCalculationDate }) => seen.push(lastSuccessfulCalculationDate));
    const answer = { status: 'success', lastSuccessfulCalculationDate: '2025-03-01T10:00:00' };
    http.expectOne(({ url }) => url.endsWith('/result/2024')).flush(answer);
    service
      .getCalculatedTaxReports({ year: 2024 })
      .subscribe(({ reports }) => seen.push(reports[0]!.calculatedAt));
    http
      .expectOne(({ url }) => url.endsWith('/2024'))
      .flush({ reports: [{ calculatedAt: '2025-03-01T10:00:00', hasFiles: [] }] });
    const time = new Date('2025-03-01T10:00:00Z');
    expect(seen).toEqual([time, time]);
  });

  it('asks no cache how a calculation stands', () => {
    vi.useFakeTimers({ now: 1234 });
    service.getCalculationResult(2024).subscribe();
    const { request } = http.expectOne(`${taxUrl}/report/result/2024?timestamp=1234`);
    expect(request.headers.get('Cache-Control')).toBe('no-cache');
    vi.useRealTimers();
  });

  it('shows a year as running whose calculation waits for a change', () => {
    const statuses: unknown[] = [];
    const ask = () => service.getCalculationResult(2024).subscribe(({ status }) => statuses.push(status));
    service.editReport('r1', 'For the office').subscribe();
    service.startCalculation(2024).subscribe(ask);
    ask();
    expect(statuses).toEqual(['PROCESSING']);
    http.expectOne(`${taxUrl}/report/r1`).flush(null);
    http.expectOne(`${taxUrl}/report/calculate/2024`).flush(null);
    http.expectOne(({ url }) => url.endsWith('/result/2024'));
  });

  it('sends a change also when the page that asked is left', () => {
    service.editReport('r1', 'For the office').subscribe().unsubscribe();
    const change = http.expectOne({ method: 'PATCH', url: `${taxUrl}/report/r1` });
    expect(change.cancelled).toBe(false);
    expect(change.request.body).toEqual({ title: 'For the office' });
  });
});
