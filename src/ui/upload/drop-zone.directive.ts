import { Directive, ElementRef, inject, input, output } from '@angular/core';

/** Makes its host a target for files that are dragged into the app. */
@Directive({
  selector: '[uiDropZone]',
  host: {
    '(dragover)': 'handleDragOver($event)',
    '(dragleave)': 'handleDragLeave($event)',
    '(drop)': 'handleDrop($event)',
    '(body:dragover)': 'handleBodyDrag($event)',
    '(body:drop)': 'handleBodyDrag($event)',
  },
})
export class DropZoneDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** A file that is dropped beside the zone would otherwise replace the app. */
  readonly preventBodyDrop = input(true);

  readonly uiDropZone = output<File[]>();
  /** Whether something is dragged over the host. */
  readonly activeChange = output<boolean>();

  protected handleDragOver(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.activeChange.emit(true);
  }

  /** Also heard on the way from one child to the next. */
  protected handleDragLeave({ relatedTarget }: DragEvent): void {
    if (!this.host.contains(relatedTarget as Node | null)) this.activeChange.emit(false);
  }

  protected handleDrop(event: DragEvent): void {
    event.preventDefault();
    this.activeChange.emit(false);
    this.uiDropZone.emit(getFiles(event.dataTransfer));
  }

  protected handleBodyDrag(event: Event): void {
    if (!this.preventBodyDrop()) return;
    event.preventDefault();
    if (event.type === 'dragover') event.stopPropagation();
  }
}

/** Dragged texts and links come as items too. */
function getFiles(data: DataTransfer | null): File[] {
  if (!data?.items) return [...(data?.files ?? [])];
  return [...data.items]
    .filter(({ kind }) => kind === 'file')
    .map(item => item.getAsFile())
    .filter(file => file !== null);
}
