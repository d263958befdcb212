import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { CopyableComponent } from './copyable.component';

/** Texts to copy for the component page of the development build. */
@Component({
  selector: 'app-gallery-copyable',
  imports: [CopyableComponent, DsCardBodyComponent, DsCardComponent],
  template: `
    <ds-card class="block max-w-[380px]">
      <ds-card-body class="flex flex-col gap-2">
        <ui-copyable justify="justify-start" contentToCopy="0x71C7">0x71C7</ui-copyable>
        <ui-copyable contentToCopy="0.12345678">0.1235 BTC</ui-copyable>
        <ui-copyable contentToCopy="0x71C7656EC7ab88b098defB751B7401B5f6d8976F">
          0x71C7656EC7ab88b098defB751B7401B5f6d8976F
        </ui-copyable>
      </ds-card-body>
    </ds-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyableGalleryComponent {}
