/*
 * Checks an upload by its file names alone and throws a 422 refusal, worded in the user's
 * language, when there is no file or a name contains "fail"; otherwise it returns nothing. The
 * contents are not read here, so the reported row errors are fixed texts.
 */
import { Refusal } from '../http/refusal';
import { toLanguage } from '../texts/text-tables';
import type { DemoUser } from '../users/demo-user';

const TEXTS = {
  en: {
    noFile: 'Choose a file first.',
    failed: 'The file could not be imported.',
    rows: [
      'Row 3: The date is missing.',
      'Row 7: The amount "12,5,0" is not a number.',
      'Row 12: The asset "???" is unknown.',
    ],
  },
  de: {
    noFile: 'Wähle zuerst eine Datei aus.',
    failed: 'Die Datei konnte nicht importiert werden.',
    rows: [
      'Zeile 3: Das Datum fehlt.',
      'Zeile 7: Der Betrag „12,5,0“ ist keine Zahl.',
      'Zeile 12: Das Asset „???“ ist unbekannt.',
    ],
  },
};

/**
 * Paired with `rows` by position in both languages: index 1 gives 7, the row that the second
 * message names.
 */
const ROW_INDEXES = [3, 7, 12];

/** A file with "fail" in its name stands for one that nobody can read. */
export function checkFiles(files: File[], user: DemoUser): void {
  const { noFile, failed, rows } = TEXTS[toLanguage(user.settings.language)];
  if (files.length === 0) {
    throw new Refusal(422, { message: noFile, error: noFile });
  }
  // One match refuses the whole upload, and case does not count: "Failed.csv" matches too.
  if (files.some(file => file.name.toLowerCase().includes('fail'))) {
    const failedTransactions = rows.map((message, index) => ({
      error: 'INVALID_ROW',
      rowIndex: ROW_INDEXES[index] ?? 0,
      message,
    }));
    throw new Refusal(422, { message: failed, error: failed, data: { failedTransactions } });
  }
}
