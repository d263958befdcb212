export interface FileSaveRequest {
  /** The content; wins over `url`. */
  blob?: Blob;
  /** Address of a file that the platform fetches itself. */
  url?: string;
  name: string;
}

/** Gives a file to the user in the way of the platform. Returns at once, the saving runs on. */
export abstract class FileSaver {
  abstract save(request: FileSaveRequest): void;
}
