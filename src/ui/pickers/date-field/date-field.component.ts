import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  contentChild,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { DsOverlayPosition } from '@design-system/tokens/tokens';

let lastId = 0;

/**
 * The face of the pickers of a single date: a field that opens a panel with the projected template. What is in the
 * panel exists only while it is open, so a calendar opens at the chosen day each time.
 */
@Component({
  selector: 'ui-date-field',
  imports: [
    DsInputComponent,
    DsOverlayComponent,
    NgTemplateOutlet,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
  ],
  template: `
    <!-- A disabled native field swallows taps. They are for the trigger, which decides about them. -->
    <div
      [class.cursor-pointer]="!triggerDisabled()"
      [overlayTriggerFor]="panel"
      [triggerDisabled]="triggerDisabled()"
      [openOnEnter]="isFocused() && !disabled()"
      [overlayPosition]="overlayPosition()"
      [overlayOffset]="{ overlayOffsetX: 0, overlayOffsetY: -16 }"
      (showed)="isOpen.set(true)"
      (hidden)="isOpen.set(false)"
    >
      <ds-input
        [class.pointer-events-none]="disabled()"
        [value]="text()"
        [(touched)]="touched"
        [isMetaInput]="true"
        [popup]="{ kind: 'dialog', id: panelId, isOpen: isOpen() }"
        [disabled]="disabled()"
        [label]="label()"
        [placeholder]="placeholder()"
        [error]="error()"
        [postfixIcon]="Icon.CALENDAR"
        [clearable]="false"
        (handleFocusInAction)="isFocused.set(true)"
        (handleFocusOutAction)="isFocused.set(false)"
        (keydown.arrowdown)="openByArrow($event)"
      />
    </div>
    <ds-overlay #panel [closeOnClick]="false">
      <ng-template #lazyContent>
        <div overlayStyle [id]="panelId"><ng-container [ngTemplateOutlet]="content()" /></div>
      </ng-template>
    </ds-overlay>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateFieldComponent {
  readonly text = input.required<string>();
  readonly disabled = input.required<boolean>();
  readonly triggerDisabled = input(false);
  readonly label = input<string | null | undefined>('');
  readonly placeholder = input<string | null | undefined>('');
  readonly error = input<string | null | undefined>(null);
  readonly overlayPosition = input(DsOverlayPosition.Fit);
  readonly touched = model(false);

  private readonly trigger = viewChild.required(OverlayTriggerForDirective);
  protected readonly content = contentChild.required<TemplateRef<unknown>>(TemplateRef);

  protected readonly Icon = DsIconType;
  protected readonly panelId = `ui-date-panel-${++lastId}`;
  protected readonly isFocused = signal(false);
  protected readonly isOpen = signal(false);

  close(): void {
    this.trigger().close();
  }

  /** As every field with a list does. */
  protected openByArrow(event: Event): void {
    if (this.isOpen()) return;
    event.preventDefault();
    this.trigger().open();
  }
}
