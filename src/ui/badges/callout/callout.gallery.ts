import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { CalloutComponent } from './callout.component';

/** Message boxes for the component page of the development build. */
@Component({
  selector: 'app-gallery-callout',
  imports: [CalloutComponent],
  template: `
    @for (type of types; track type) {
      <ui-callout
        title="Balance differs"
        label="Two wallets report <b>another amount</b>."
        [type]="type"
        [icon]="Icon.EXCLAMATION"
      />
    }
    <ui-callout [icon]="Icon.CHECK_CIRCLE" [type]="Type.Success">Only a text of the caller.</ui-callout>
    <ui-callout label="Never shown">Elements of the caller, such as <a href="/gallery">a link</a></ui-callout>
    @if (isOpen()) {
      <ui-callout
        title="Import finished"
        label="A long text that takes more than one line on a phone and still leaves the icon its place."
        [icon]="Icon.CHECK_CIRCLE"
        [type]="Type.Success"
        [postfixIcon]="Icon.X"
        (postfixIconClick)="isOpen.set(false)"
      />
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalloutGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly Type = CalloutType;
  protected readonly types = Object.values(CalloutType);
  protected readonly isOpen = signal(true);
}
