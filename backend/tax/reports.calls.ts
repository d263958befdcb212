/*
 * Answers the calls about tax reports: how a year would be reported, the start and state of its
 * calculation, its results, and the reports that calculations leave behind. Each year's
 * calculation goes through `portfolio.calculations`, and the reports are kept there too, so the
 * list, download, change and delete calls work on the same records. Titles are made when a report
 * is read, in the language the user has set at that moment.
 */
import type {
  AuthorityCountry,
  CalculatedTaxReport,
  CalculatedTaxReportsAnswer,
  FileType,
  PatchReportBody,
  ReportConfigurationAnswer,
  ReportDownloadAnswer,
  ReportPart,
  ReportResultAnswer,
} from '../../src/data/tax/tax.wire';
import type { CallRequest, Calls } from '../http/calls';
import type { Control } from '../http/control';
import { assetById } from '../ledger/assets';
import type { ReportRecord } from '../ledger/calculations';
import { statusOf } from '../ledger/calculations';
import { isoTime } from '../ledger/days';
import { found } from '../ledger/found';
import { sortBy } from '../ledger/list-query';
import { reportFigures } from '../ledger/tax-years';
import type { Language } from '../texts/text-tables';
import type { DemoUser } from '../users/demo-user';
import { taxCategory } from './tax-categories';
import { currencySign, taxResults } from './tax-results';

/**
 * The codes are compared exactly, so they must stay in upper case. A country that is not listed
 * here is answered as 'INT' with the international title.
 */
const AUTHORITIES: AuthorityCountry[] = ['AT', 'BE', 'DE', 'CH', 'US', 'FR', 'ES', 'NL', 'GB', 'IT'];

const TEXTS: Record<Language, { report: string; tracking: string; international: string }> = {
  en: { report: 'Tax report', tracking: 'By integration', international: 'International' },
  de: { report: 'Steuerbericht', tracking: 'Je Integration', international: 'International' },
};

const USUAL_FILES: FileType[] = ['REPORT', 'TRANSACTION_DETAILS', 'CSV_EXPORT'];

/**
 * Only a record without a list of its own gets the usual three files; an empty list stays empty.
 * The usual list is shared, so callers must not change it.
 */
function filesOf({ files }: ReportRecord): FileType[] {
  return files ?? USUAL_FILES;
}

/**
 * For the id r1 and the kind TRANSACTION_DETAILS the path is /files/r1/transaction_details.pdf;
 * CSV_EXPORT gives /files/r1/csv_export.csv.
 */
function toPart({ id }: ReportRecord, title: string, kind: FileType, origin: string): ReportPart {
  const extension = kind === 'CSV_EXPORT' ? 'csv' : 'pdf';
  const downloadUrl = `${origin}/files/${id}/${kind.toLowerCase()}.${extension}`;
  return { downloadUrl, title, reportPartType: kind, extension };
}

export function registerReportCalls(calls: Calls, control: Control): void {
  registerYears(calls, control);
  registerReports(calls);
}

function registerYears(calls: Calls, control: Control): void {
  calls.on('GET TAX /report/configuration/{year}', ({ user, params }): ReportConfigurationAnswer => {
    const year = Number(params.year);
    const { portfolio, settings } = user;
    // The setting may be missing or in lower case: 'de' finds 'DE', while a missing country
    // matches nothing.
    const country = AUTHORITIES.find(each => each === settings.country?.toUpperCase());
    const texts = TEXTS[settings.language];
    const names = new Intl.DisplayNames(settings.language, { type: 'region' });
    return {
      year,
      currency: assetById(portfolio.currency).ticker,
      transactionCount: reportFigures(portfolio.figures, year, settings.country).transactionCount,
      authority: {
        country: country ?? 'INT',
        title: country ? (names.of(country) ?? country) : texts.international,
      },
      costBasisTracking: texts.tracking,
      costBasisMethods: ['FIFO'],
    };
  });
  calls.on('POST TAX /report/calculate/{year}', ({ user: { portfolio, settings }, params }) => {
    const year = Number(params.year);
    // Passed on as a function, so the figures are read from the portfolio when the calculation
    // asks for them and not already when the call comes in.
    const figuresOf = () => reportFigures(portfolio.figures, year, settings.country);
    portfolio.calculations.startYear(year, figuresOf, () => control.takeEnding());
  });
  calls.on('GET TAX /report/result/{year}', ({ user, params }): ReportResultAnswer => {
    const year = Number(params.year);
    const run = user.portfolio.calculations.ofYear(year);
    const { successes, finishedAt } = run;
    // The date is compared with undefined, so null stands for a year without a finished
    // calculation.
    return {
      year,
      status: statusOf(run),
      lastSuccessfulCalculationDate: finishedAt === undefined ? null : isoTime(finishedAt),
      totalSuccessfulCalculations: successes,
    };
  });
  calls.on('GET TAX /report/results/{year}', ({ user, params }) =>
    taxResults(user.portfolio, Number(params.year), user.settings),
  );
}

function registerReports(calls: Calls): void {
  // Searches only the reports of the calling user, so the id of somebody else's report is treated
  // like an unknown one.
  const reportOf = ({ user, params }: CallRequest) =>
    found(
      user.portfolio.calculations.reports.find(report => report.id === params.taxReportId),
      'The report',
    );
  calls.on('GET TAX /calculated-tax-reports/{year}', ({ user, params }): CalculatedTaxReportsAnswer => {
    // The year in the path is text and must become a number first, as '2025' === 2025 is false.
    const reports = user.portfolio.calculations.reports.filter(report => report.year === Number(params.year));
    // A favourite has the sort key 1 and any other report 0; the larger key comes first.
    return {
      reports: sortBy(reports, report => Number(report.isFavorite)).map(report => toReport(report, user)),
      favoriteCount: reports.filter(report => report.isFavorite).length,
    };
  });
  calls.on('GET TAX /report/download/{taxReportId}', (request): ReportDownloadAnswer => {
    const report = reportOf(request);
    // A lost file gets no download part, although `hasFiles` in the list of reports still names
    // it. All parts carry the title of the report.
    return {
      reportParts: filesOf(report)
        .filter(kind => kind !== report.lostFile)
        .map(kind => toPart(report, titleOf(report, request.user.settings.language), kind, request.origin)),
    };
  });
  calls.on('PATCH TAX /report/{taxReportId}', request => {
    // Changes the stored record in place, so the next list or download shows the new value.
    Object.assign(reportOf(request), pickChange(request.body as PatchReportBody));
  });
  calls.on('DELETE TAX /report/{taxReportId}', request => {
    // The lookup comes first, so an unknown id is dealt with before the list is replaced. The
    // filter then compares the records themselves, not their ids.
    const report = reportOf(request);
    const { calculations } = request.user.portfolio;
    calculations.reports = calculations.reports.filter(each => each !== report);
  });
}

/**
 * One call changes one field: when the body has a `title`, an `isFavorite` beside it is ignored.
 */
function pickChange(body: PatchReportBody): Partial<ReportRecord> {
  return 'title' in body ? { title: body.title } : { isFavorite: body.isFavorite };
}

/**
 * A title given by the user wins in either language. Otherwise the second report of 2025 becomes
 * "Tax report 2025 (2)", and the first one has no number.
 */
function titleOf({ title, year, number }: ReportRecord, language: Language): string {
  return title ?? `${TEXTS[language].report} ${year}${number > 1 ? ` (${number})` : ''}`;
}

function toReport(
  report: ReportRecord,
  { portfolio, settings: { language } }: DemoUser,
): CalculatedTaxReport {
  const { id, year, isFavorite, transactionCount, calculatedAt, gains } = report;
  // Spreading missing gains adds nothing, so such a report lacks both taxable gains instead of
  // showing zeros. Long-term gains are not part of this answer.
  return {
    taxReportId: id,
    year,
    title: titleOf(report, language),
    isFavorite,
    transactionCount,
    calculatedAt: isoTime(calculatedAt),
    ...(gains && {
      taxableGain1: { title: taxCategory('short', language).shortTitle, value: gains.short },
      taxableGain2: { title: taxCategory('income', language).shortTitle, value: gains.income },
    }),
    baseAsset: { sign: currencySign(portfolio.currency) },
    hasFiles: filesOf(report),
  };
}
