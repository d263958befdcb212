import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FileSizePipe } from '@core/numbers/file-size.pipe';

/** A file's name and size on one line. */
@Component({
  selector: 'ui-file-info',
  imports: [FileSizePipe],
  template: `
    @if (name() || size()) {
      <div class="flex items-center gap-2 text-sm">
        <span class="max-w-[220px] truncate">{{ name() }}</span>
        @if (size()) {
          <span class="text-qy-theme-fg-gray-dark shrink-0">{{ size() | fileSize: 1 }}</span>
        }
      </div>
    }
  `,
  host: { class: 'w-auto truncate' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileInfoComponent {
  readonly name = input<string>();
  readonly size = input<number>();
}
