import { parseOptionalServerTime, parseServerTime } from '@core/dates/dates';
import type { ReportCalculationResult } from '@core/records/calculation-result';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import { CountryCode } from '@core/vocabulary/countries';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { toEnum } from '@core/vocabulary/to-enum';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { toTaxCategory } from '../categories/tax-category-mapping';
import type {
  CalculatedTaxReport,
  ReportConfigurationAnswer,
  ReportDownloadAnswer,
  ReportResultAnswer,
  TaxResultsAnswer,
} from '../tax.wire';
import type { FileType, ReportConfiguration, ReportDownloadInfo, TaxReport, TaxableGain } from './tax-report';
import type { TaxResults } from './tax-results';

export const toTaxReport = (report: CalculatedTaxReport): TaxReport => ({
  taxReportId: report.taxReportId,
  year: report.year,
  isFavorite: report.isFavorite,
  transactionCount: report.transactionCount,
  title: report.title,
  calculatedAt: parseServerTime(report.calculatedAt),
  taxableGain1: toTaxableGain(report.taxableGain1),
  taxableGain2: toTaxableGain(report.taxableGain2),
  baseAsset: report.baseAsset,
  hasFiles: report.hasFiles.map(type => toEnum<FileType>(type)),
});

const toTaxableGain = (gain: CalculatedTaxReport['taxableGain1']): TaxableGain | undefined =>
  gain ? { title: gain.title, value: gain.value } : undefined;

/** Fails for the rules of a country that this client does not know. */
export function toReportConfiguration(answer: ReportConfigurationAnswer): ReportConfiguration {
  const { country, title } = answer.authority;
  const code = country.toLowerCase();
  if (code !== 'int' && !isEnumValue(code, CountryCode)) {
    throw new Error(`Unsupported authority country: ${country}`);
  }
  return {
    year: answer.year,
    currency: answer.currency,
    transactionCount: answer.transactionCount,
    authority: { country, title },
    costBasisTracking: answer.costBasisTracking,
    costBasisMethods: answer.costBasisMethods,
  };
}

export const toDownloadInfo = ({ reportParts }: ReportDownloadAnswer): ReportDownloadInfo => ({
  reportParts: (reportParts ?? []).map(({ downloadUrl, title, reportPartType, extension }) => ({
    downloadUrl,
    title,
    reportPartType: toEnum<FileType>(reportPartType),
    extension,
  })),
});

export const toCalculationResult = (answer: ReportResultAnswer): ReportCalculationResult => ({
  year: answer.year,
  status: toEnum<CalculationStatus>(answer.status),
  lastSuccessfulCalculationDate: parseOptionalServerTime(answer.lastSuccessfulCalculationDate),
  totalSuccessfulCalculations: answer.totalSuccessfulCalculations,
});

export const toTaxResults = (answer: TaxResultsAnswer): TaxResults => ({
  baseAsset: answer.baseAsset,
  harvestableLosses: answer.harvestableLosses ?? undefined,
  taxationStatementSummaries: (answer.taxationStatementSummaries ?? []).map(
    ({ taxationStatementType, totalGain, labelSummary }) => ({
      taxationStatementType: toTaxCategory(taxationStatementType),
      totalGain: totalGain ?? undefined,
      labelSummary: labelSummary?.map(({ label, transactions, costBasis, proceed, gain }) => ({
        label: toEnum<TransactionTypeEnum>(label),
        transactions,
        costBasis: costBasis ?? undefined,
        proceed: proceed ?? undefined,
        gain,
      })),
    }),
  ),
});
