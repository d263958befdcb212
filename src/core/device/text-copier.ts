export abstract class TextCopier {
  abstract copy(text: string): void;
}
