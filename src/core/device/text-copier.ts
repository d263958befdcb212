export abstract class TextCopier {
  /** Tells whether the text is in the clipboard now: people paste addresses that money goes to. */
  abstract copy(text: string): Promise<boolean>;
}
