import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';

/**
 * What stands above a button that can't be undone: a warning, and a word that has to be typed in full and with the same
 * capitals before the button may work.
 */
@Component({
  selector: 'ui-typed-confirmation',
  imports: [DsIconComponent, DsInputComponent],
  template: `
    <p class="flex items-start gap-2 font-semibold">
      <ds-icon
        [iconType]="Icon.EXCLAMATION_TRIANGLE"
        [type]="Color.Amber"
        [size]="Size.Large"
        [clickable]="false"
      />
      {{ warning() }}
    </p>
    <p class="text-sm whitespace-pre-line">{{ text() }}</p>
    <ds-input
      autoCompleteType="off"
      [placeholder]="word()"
      rawCssClasses="rounded-lg h-12!"
      [hasBottomLine]="false"
      [disabled]="disabled()"
      [value]="typed()"
      (handleChange)="check($event)"
    />
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TypedConfirmationComponent {
  readonly warning = input.required<string>();
  /** Names the word; line breaks are kept. */
  readonly text = input.required<string>();
  readonly word = input.required<string>();
  readonly disabled = input(false);

  /** Whether the word stands there. */
  readonly confirmed = output<boolean>();

  protected readonly typed = linkedSignal({ source: this.word, computation: () => '' });

  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
  protected readonly Size = DsComponentSize;

  protected check(typed: string | number): void {
    this.typed.set(String(typed));
    // Phones put a blank behind a word that they suggested.
    this.confirmed.emit(String(typed).trim() === this.word());
  }
}
