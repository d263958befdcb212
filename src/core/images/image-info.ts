/** A picture's address with its alternative text. */
export interface ImageInfo {
  url: string;
  alttag: string;
}
