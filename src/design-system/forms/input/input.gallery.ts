import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { DsInputComponent } from './input.component';

/** Text fields for the component page of the development build. */
@Component({
  selector: 'app-gallery-input',
  imports: [DsInputComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer grid gap-x-4 gap-y-2 rounded-lg border p-4 sm:grid-cols-2"
    >
      <ds-input label="Name" value="Main exchange" hint="Shown in your lists" />
      <ds-input label="Passphrase (optional)" />
      <ds-input label="API secret" value="abc" error="The secret is too short" [touched]="true" />
      <ds-input label="API secret" error="Enter the secret" [touched]="true" />
      <ds-input
        label="Address"
        value="0x8a"
        error="This address doesn't fit the blockchain. Check it for missing characters."
        [touched]="true"
      />
      <ds-input
        label="Country"
        value="Germany"
        hint="Ask the support"
        [disabled]="true"
        [postfixIcon]="Icon.LOCK_FILL"
      />
      <ds-input label="Country" value="Germany" [disabled]="true" [hasDisabledIcon]="true" />
      <ds-input label="Valid" value="9f3c-77a1" [hasValidityIcon]="true" />
      <ds-input label="Not valid yet" value="9f3c" [hasValidityIcon]="true" [isValid]="false" />
      <ds-input label="Not valid" value="9f3c" [hasValidityIcon]="true" [isValid]="false" [touched]="true" />
      <ds-input
        label="Address"
        value="0x8a44"
        postfixIconTooltip="Scan the code"
        [postfixIcon]="Icon.QRCODE"
      />
      <ds-input label="Search with icon" [prefixIcon]="Icon.SEARCH" />
      <ds-input label="With icon" value="Filled" [prefixIcon]="Icon.WALLET" />
      <ds-input label="With picture" value="Filled" [prefixImageUrl]="picture" />
      <ds-input
        label="Picker"
        value="05.03.2024"
        [isMetaInput]="true"
        [clearable]="false"
        [postfixIcon]="Icon.CALENDAR"
      />
      @for (type of types; track type) {
        <ds-input [label]="'Type ' + type" [type]="type" />
      }
      <ds-input placeholder="Without label" />
      <ds-input placeholder="Search" value="Bitcoin" [prefixIcon]="Icon.SEARCH" [hasBottomLine]="false" />
      <ds-input label="Notes" [isTextArea]="true" />
      <ds-input label="Notes" [value]="notes" [isTextArea]="true" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly types = Object.values(DsInputTypes);
  protected readonly notes = 'Moved to the cold wallet.\n'.repeat(6);
  protected readonly picture =
    'data:image/svg+xml,' +
    encodeURIComponent(
      '<svg xmlns="http://www.w3.org/2000/svg"><rect width="99" height="99" fill="#f7931a"/></svg>',
    );
}
