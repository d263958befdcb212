import type { CalculatedTaxReport } from '../tax.wire';

export enum ReportsTab {
  RESULTS = 'results',
  REPORTS = 'reports',
}

/** Parts of a report that can be downloaded. */
export enum FileType {
  REPORT = 'REPORT',
  TRANSACTION_DETAILS = 'TRANSACTION_DETAILS',
  TAX_FORMS = 'TAX_FORMS',
  FYRO = 'FYRO',
  CSV_EXPORT = 'CSV_EXPORT',
  OLD_REPORT_DESIGN = 'OLD_REPORT_DESIGN',
}

export interface TaxableGain {
  title: string;
  value: number;
}

/** One calculated report of a tax year. */
export interface TaxReport {
  taxReportId: string;
  year: number;
  isFavorite: boolean;
  transactionCount: number;
  /** The user may change it. */
  title: string;
  calculatedAt: Date;
  taxableGain1?: TaxableGain;
  taxableGain2?: TaxableGain;
  /** The currency of the report. */
  baseAsset: CalculatedTaxReport['baseAsset'];
  hasFiles: FileType[];
}

export interface TaxReportList {
  reports: TaxReport[];
  favoriteCount: number;
}

export interface ReportPart {
  downloadUrl: string;
  /** Name of the file, without its extension. */
  title: string;
  reportPartType: FileType;
  /** Without the dot. */
  extension: string;
}

export interface ReportDownloadInfo {
  reportParts: ReportPart[];
}

export interface TaxAuthority {
  /** One of the `CountryCode` texts or "int", in any case. */
  country: string;
  title: string;
}

/** The rules by which a tax year is calculated. */
export interface ReportConfiguration {
  year: number;
  currency: string;
  transactionCount: number;
  authority: TaxAuthority;
  costBasisTracking: string;
  costBasisMethods: string[];
}
