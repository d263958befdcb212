import type { IntegrationSyncStatus } from '@data/integrations/list/integration-requests';

/** How far the very first import of a user is, as the answers of the list tell it. */
export interface FirstImport {
  /** Of the last answer. Null before the first one: nothing is known then, and nothing can have ended. */
  told: IntegrationSyncStatus | null;
  /** Null until told, as the next one. */
  isRunning: boolean | null;
  /** It was seen running, and is over. */
  isFinished: boolean | null;
  hasImportEnded: boolean;
  hasSyncEnded: boolean;
}

export const UNKNOWN_IMPORT: FirstImport = {
  told: null,
  isRunning: null,
  isFinished: null,
  hasImportEnded: false,
  hasSyncEnded: false,
};

/** Takes what an answer tells, or null when the list was emptied. */
export function followFirstImport(before: FirstImport, told: IntegrationSyncStatus | null): FirstImport {
  if (!told) return UNKNOWN_IMPORT;
  const isRunning = told.isAnyWidgetSyncing && !told.finishedInitialSync;
  const hasFallen = before.isRunning === true && !isRunning;
  return {
    told,
    isRunning,
    isFinished: isRunning ? false : hasFallen || before.isFinished,
    hasImportEnded:
      before.hasImportEnded || (before.told?.finishedInitialSync === false && told.finishedInitialSync),
    hasSyncEnded:
      before.hasSyncEnded || (before.told?.isAnyWidgetSyncing === true && !told.isAnyWidgetSyncing),
  };
}

/** Only then are the figures complete: an import may end while something else still syncs. */
export const isImportComplete = ({ hasImportEnded, hasSyncEnded }: FirstImport): boolean =>
  hasImportEnded && hasSyncEnded;
