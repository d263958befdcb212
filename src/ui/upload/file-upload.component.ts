import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { isNativeAndroid } from '@core/device/phone/native';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconCloudUploadComponent } from '@design-system/icons/family/ds-icon-cloud-upload.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { DropZoneDirective } from './drop-zone.directive';
import { FileInfoComponent } from './file-info.component';

/** Lets the user choose files or drop them, and lists them. The form around it checks and sends them. */
@Component({
  selector: 'ui-file-upload',
  imports: [
    DropZoneDirective,
    DsIconButtonComponent,
    DsIconCloudUploadComponent,
    FileInfoComponent,
    TranslatePipe,
  ],
  templateUrl: './file-upload.component.html',
  host: { class: 'block min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileUploadComponent {
  /** Endings that the system's chooser offers, such as ".xlsx,.csv". Dropped files can have any. */
  readonly accept = input<string>();
  readonly singleFileOnly = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** A translation key or a finished text. */
  readonly uploadPlaceholderText = input('component.dragDrop.dropFileHere');
  readonly files = input<File[] | null>();

  /** The file itself where there can be only one, else the whole list. */
  readonly selectFile = output<File | File[]>();
  readonly removeFile = output<File>();

  /** The app on Android looks for ".csv" by another type than these files have in mails and cloud drives. */
  protected readonly acceptedTypes = computed(() => {
    const endings = this.accept() ?? '';
    return isNativeAndroid() ? endings.replace('.csv', '.csv,text/csv') : endings;
  });
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  /** The form's own list, if it gives one: removed files leave both. */
  protected readonly fileInfos = linkedSignal(() => this.files() ?? [], { equal: () => false });
  protected readonly dragInProgress = signal(false);
  protected readonly areaClasses = computed(() => {
    if (this.disabled()) return 'bg-qy-theme-bg-gray-basic-light';
    return this.dragInProgress()
      ? 'group border border-solid shadow-secondary bg-qy-theme-bg-blue-light border-qy-theme-fg-blue'
      : 'group border border-solid shadow-secondary bg-qy-theme-bg-white-gray border-qy-theme-border-gray-lighter';
  });

  protected handleChoice(chooser: HTMLInputElement): void {
    this.dragInProgress.set(false);
    const files = [...(chooser.files ?? [])];
    // Else the same file could not be chosen twice in a row.
    chooser.value = '';
    const [file] = files;
    if (file) this.select(this.singleFileOnly() ? [file] : files);
  }

  protected handleDrop(files: File[]): void {
    this.dragInProgress.set(false);
    // The form is being sent: it would not take these along.
    if (this.disabled()) return;
    if (!this.singleFileOnly()) this.select([...this.fileInfos(), ...files]);
    else if (files.length === 1) this.select(files);
    else while (this.fileInfos().length) this.remove(0);
  }

  protected remove(index: number): void {
    const files = this.fileInfos();
    const [file] = files.splice(index, 1);
    this.fileInfos.set(files);
    if (file) this.removeFile.emit(file);
  }

  private select(files: File[]): void {
    this.fileInfos.set(files);
    const [file] = files;
    if (!this.singleFileOnly()) this.selectFile.emit(files);
    else if (file) this.selectFile.emit(file);
  }
}
