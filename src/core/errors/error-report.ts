import type { EnvironmentRecord } from '@core/environment/environment-record';
import { captureException, init } from './sentry';

/** Errors repeat with each change detection or click: one of a kind tells enough. */
const reported = new Set<string>();
let isReady = false;

/** Gives the id of the report, nothing for a kind that was reported since the start. */
export function sendReport(error: unknown, environment: EnvironmentRecord): string | undefined {
  const report = toReport(error);
  const kind = `${report.name}: ${report.message}`;
  if (reported.has(kind)) return undefined;
  reported.add(kind);
  if (!isReady) {
    init({
      dsn: environment.sentryDsn,
      environment: environment.sentryEnvironment,
      release: environment.version,
      // Left alone it would also report addresses and clicks, and the errors that somebody handles.
      defaultIntegrations: false,
    });
    isReady = true;
  }
  return captureException(report);
}

/** What happened and where in the code, without what belongs to the user. */
function toReport(error: unknown): Error {
  const { name, message, stack } = (typeof error === 'object' && error ? error : {}) as Partial<Error>;
  const report = new Error(clean(message ?? (typeof error === 'string' ? error : 'No message')));
  report.name = name ?? 'Error';
  const calls = (stack ?? '').split('\n').filter(line => /:\d+:\d+\)?$/.test(line));
  report.stack = [`${report.name}: ${report.message}`, ...calls.map(withoutParameters)].join('\n');
  return report;
}

/** Messages quote what was typed or answered, and name addresses with their parameters. */
const clean = (text: string): string =>
  withoutParameters(text)
    .replace(/(["'`“”]).*["'`“”]/gs, '$1…$1')
    .replace(/\S+@\S+|\b(?=\w*\d)[\w.+/=-]{12,}/g, '…');

const withoutParameters = (text: string): string =>
  text.replace(/(\w+:\/\/[^\s?#]*)[?#][^\s)]*?(?=(:\d+:\d+)?\)?(\s|$))/g, '$1');
