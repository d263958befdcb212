export interface FileSaveRequest {
  /** The content; wins over `url`. */
  blob?: Blob;
  /** Address of a file that the platform fetches itself. */
  url?: string;
  name: string;
}

/** Gives a file to the user in the way of the platform. */
export abstract class FileSaver {
  /** Tells whether the user took the file. It never fails: what goes wrong, the user is told here. */
  abstract save(request: FileSaveRequest): Promise<boolean>;
}
