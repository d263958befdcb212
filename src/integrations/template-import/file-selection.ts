import { signal } from '@angular/core';

/** The files that a page is going to send. It shows this very list, so that what is listed is what is sent. */
export class FileSelection {
  readonly files = signal<File[]>([]);

  /** The upload component goes on changing the list that it hands out. */
  selectFiles(files: File | readonly File[]): void {
    this.files.set([files].flat());
  }

  removeFile({ name }: File): void {
    this.files.update(files => files.filter(file => file.name !== name));
  }
}
