import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { FileSaveRequest } from '@core/device/file-saver';
import { FileSaver } from '@core/device/file-saver';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { TaxReport } from '@data/tax/reports/tax-report';
import { FileType } from '@data/tax/reports/tax-report';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject, of, throwError } from 'rxjs';
import { ReportsListComponent } from './reports-list.component';
import { ReportsListService } from './reports-list.service';

const report = (id: number, isFavorite = false): TaxReport => ({
  taxReportId: `r${id}`,
  year: 2023,
  isFavorite,
  transactionCount: 5,
  title: `Report ${id}`,
  calculatedAt: new Date('2024-01-01T12:00:00Z'),
  baseAsset: { sign: '€' },
  hasFiles: [FileType.REPORT],
});

const reports = (count: number, favoriteCount = 0) => ({
  reports: Array.from({ length: count }, (_, index) => report(index, index < favoriteCount)),
  favoriteCount,
});

const part = (reportPartType: FileType, extension: string) => ({
  downloadUrl: `https://files/${reportPartType}`,
  title: 'Report 2023',
  reportPartType,
  extension,
});

describe('reports list', () => {
  function set() {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const loads: { year: number; answer$: Subject<object> }[] = [];
    const data = {
      getCalculatedTaxReports: ({ year }: { year: number }) => {
        const answer$ = new Subject<object>();
        loads.push({ year, answer$ });
        return answer$;
      },
      getTaxResults: vi.fn(),
      setReportFavorite: vi.fn().mockReturnValue(of(null)),
      deleteReport: vi.fn(),
      getDownloadInfo: vi.fn(),
      downloadFile: vi.fn().mockReturnValue(of(new Blob())),
    };
    const saved: string[] = [];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        { provide: ReportDataService, useValue: data },
        { provide: FileSaver, useValue: { save: ({ name }: FileSaveRequest) => saved.push(name) } },
      ],
    });
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id, content }) => messages.push([id, content]));
    return { service: TestBed.inject(ReportsListService), data, loads, saved, messages };
  }

  it('loads a year once for each visit and session', () => {
    const { service, loads } = set();
    const show = () => {
      service.setYearEvent$.next(2023);
      service.setYearEvent$.next(2023);
      return loads.length;
    };
    expect(show()).toBe(1);
    service.startVisitEvent$.next();
    expect(show()).toBe(2);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(show()).toBe(3);
  });

  it.each([
    [2023, 29, true, 1, 'reports.calculationSuccess'],
    [2023, 30, true, 1, 'reports.calculationSuccessWithDelete'],
    [2022, 30, true, 1, 'reports.calculationSuccess'],
    [2023, 30, false, 1, null],
    [2023, 29, true, 0, null],
  ])(
    'announces the end of a calculation of %i while 2023 holds %i reports (%s, with %i results)',
    (year, count, isSuccessful, results, text) => {
      const { service, data, loads, messages } = set();
      data.getTaxResults.mockReturnValue(of({ taxationStatementSummaries: Array(results) }));
      service.setYearEvent$.next(2023);
      loads[0]!.answer$.next(reports(count));
      service.stopCalculationStatusPollingEvent$.next({ year, isCalculationSuccessful: isSuccessful });
      expect(messages).toEqual(text ? [['max-reports-deleted-oldest', text]] : []);
      expect(loads.map(load => load.year)).toEqual(year === 2023 ? [2023, 2023] : [2023]);
    },
  );

  it.each([
    ['the wanted file', [part(FileType.REPORT, 'pdf'), part(FileType.CSV_EXPORT, 'csv')], 'Report 2023.csv'],
    ['the first file when the wanted one is missing', [part(FileType.REPORT, 'pdf')], 'Report 2023.pdf'],
    ['nothing when there are no files', [], undefined],
  ])('saves %s', (_case, reportParts, name) => {
    const { service, data, saved } = set();
    data.getDownloadInfo.mockReturnValue(of({ reportParts }));
    service.downloadFileEvent$.next({ report: report(1), fileType: FileType.CSV_EXPORT });
    expect(saved).toEqual(name ? [name] : []);
  });

  it('saves the files of two reports whose downloads cross, and one file for a double tap', () => {
    const { service, data, saved } = set();
    const answers: Subject<object>[] = [];
    data.getDownloadInfo.mockImplementation(() => {
      answers.push(new Subject());
      return answers.at(-1);
    });
    for (const id of [1, 1, 2])
      service.downloadFileEvent$.next({ report: report(id), fileType: FileType.REPORT });
    expect(answers).toHaveLength(2);
    answers[1]!.next({ reportParts: [part(FileType.REPORT, '2.pdf')] });
    answers[0]!.next({ reportParts: [part(FileType.REPORT, '1.pdf')] });
    expect(saved).toEqual(['Report 2023.2.pdf', 'Report 2023.1.pdf']);
  });

  it.each<[string, (service: ReportsListService) => void, string[]]>([
    ['a star', service => service.favoriteToggleEvent$.next({ report: report(2) }), ['r0*', 'r2*', 'r1']],
    [
      'no star',
      service => service.favoriteToggleEvent$.next({ report: report(0, true) }),
      ['r0', 'r1', 'r2'],
    ],
    ['a deletion', service => service.deleteReportEvent$.next({ report: report(1) }), ['r0*', 'r2']],
  ])('shows %s also when the reload fails', (_, change, expected) => {
    const { service, data, loads } = set();
    data.deleteReport.mockReturnValue(of(null));
    let shown: string[] = [];
    service.vm$.subscribe(({ reports: listed, favoriteCount }) => {
      shown = (listed ?? []).map(
        ({ taxReportId }, index) => taxReportId + (index < favoriteCount ? '*' : ''),
      );
    });
    service.setYearEvent$.next(2023);
    loads[0]!.answer$.next(reports(3, 1));
    change(service);
    expect(loads).toHaveLength(2);
    loads[1]!.answer$.error('down');
    expect(shown).toEqual(expected);
  });

  it('shows a star until the server refuses it', () => {
    const { service, data, loads } = set();
    const answer$ = new Subject();
    data.setReportFavorite.mockReturnValue(answer$);
    let stars: number | undefined;
    service.vm$.subscribe(({ favoriteCount }) => (stars = favoriteCount));
    service.setYearEvent$.next(2023);
    loads[0]!.answer$.next(reports(2));
    service.favoriteToggleEvent$.next({ report: report(1) });
    expect(stars).toBe(1);
    answer$.error('refused');
    expect(stars).toBe(0);
  });

  it('tells why a deletion failed, and looks again where the report is gone', () => {
    const { service, data, loads, messages } = set();
    service.setYearEvent$.next(2023);
    const fail = (error: object, status = 500) => {
      data.deleteReport.mockReturnValue(throwError(() => new HttpErrorResponse({ status, error })));
      service.deleteReportEvent$.next({ report: report(1) });
    };
    fail({ message: 'Locked by your advisor' });
    fail({});
    expect(loads.length).toBe(1);
    fail({ message: 'No such report' }, 404);
    expect(loads.length).toBe(2);
    expect(messages).toEqual([
      ['download-error', 'Locked by your advisor'],
      ['download-error', 'error.somethingWentWrong'],
      ['download-error', 'client.gone'],
    ]);
  });

  it('shows that it loads, fails or has nothing, and whose stars can be set', async () => {
    const { service, data, loads } = set();
    const fixture = TestBed.createComponent(ReportsListComponent);
    const host = fixture.nativeElement as HTMLElement;
    const see = async () => {
      await fixture.whenStable();
      return host.textContent.trim();
    };
    fixture.componentRef.setInput('year', 2023);
    await see();
    expect(host.querySelector('ds-loading-spinner')).not.toBeNull();
    loads[0]!.answer$.error('down');
    expect(await see()).toContain('error.somethingWentWrong');
    host.querySelector<HTMLElement>('ui-load-error button')!.click();
    loads[1]!.answer$.next(reports(0));
    expect(await see()).toBe('reports.empty');
    fixture.componentRef.setInput('isReportCalculating', true);
    expect(await see()).toBe('tax-report.status-bar.processing');

    // The first report of a year is ready, but not in the list yet.
    service.loadReportsEvent$.next();
    fixture.componentRef.setInput('isReportCalculating', false);
    expect(await see()).toBe('');
    loads[2]!.answer$.error('down');
    expect(await see()).toContain('error.somethingWentWrong');
    service.loadReportsEvent$.next();
    loads[3]!.answer$.next(reports(12, 10));
    await see();
    const stars = [...host.querySelectorAll<HTMLButtonElement>('[aria-label^="holdings.table."]')];
    expect(stars.map(star => star.disabled)).toEqual([...Array<boolean>(10).fill(false), true, true]);
    stars[0]!.click();
    expect(data.setReportFavorite).toHaveBeenCalledWith('r0', false);
    loads[4]!.answer$.next(reports(12, 9));
    await see();
    expect(host.querySelector('[disabled]')).toBeNull();
  });
});
