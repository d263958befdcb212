import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FileUploadComponent } from './file-upload.component';

/** Upload areas for the component page of the development build. */
@Component({
  selector: 'app-gallery-upload',
  imports: [FileUploadComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer grid gap-4 rounded-lg border p-4 sm:grid-cols-2">
      <ui-file-upload accept=".xlsx,.csv" (selectFile)="log('chosen')" (removeFile)="log('removed')" />
      <ui-file-upload uploadPlaceholderText="One spreadsheet" [singleFileOnly]="true" />
      <ui-file-upload [files]="files" />
      <ui-file-upload [files]="files" [disabled]="true" />
      <ui-file-upload [disabled]="true" />
      <p>{{ last() }}</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadGalleryComponent {
  protected readonly files = [
    new File(['x'.repeat(1536)], 'trades-2024.csv'),
    new File([], 'A very long name of a spreadsheet with all trades of the last ten years.xlsx'),
  ];
  protected readonly last = signal('');

  protected log(event: string): void {
    this.last.set(event);
  }
}
