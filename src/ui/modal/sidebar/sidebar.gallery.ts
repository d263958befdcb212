/*
 * Shows four side panel frames next to one another, each in a fixed state: ready with an image,
 * busy with a dangerous step, nothing to save, and still loading. No modal is opened for them; a
 * provider supplies the ModalOverlayRef that the frames inject. Their outputs are not bound, so
 * what they report leads to nothing here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FloatingLayerService } from '@design-system/overlay/floating-layer/floating-layer.service';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { ModalOverlayRef } from '../modal-overlay-ref';
import { SidebarComponent } from './sidebar.component';

/** The frame of side panels for the component page of the development build. */
@Component({
  selector: 'app-gallery-sidebar',
  imports: [SidebarComponent],
  template: `
    <!-- The transform keeps each panel in its box. -->
    <div class="flex flex-wrap gap-4 [&>div]:relative [&>div]:h-[480px] [&>div]:w-[420px] [&>div]:max-w-full">
      <div class="[transform:translate(0)]">
        <ui-sidebar
          headerText="Edit integration"
          [isSubmitLoading]="false"
          [isSubmitDisabled]="false"
          [avatarImage]="{ url: picture, alttag: 'Bank' }"
        >
          @for (line of lines; track line) {
            <p class="py-2">Line {{ line }}</p>
          }
        </ui-sidebar>
      </div>
      <div class="[transform:translate(0)]">
        <ui-sidebar
          headerText="Delete all data"
          submitButtonTextKey="action.continue"
          secondaryButtonMode="back"
          [submitButtonType]="Type.Danger"
          [isSubmitLoading]="true"
          [isSubmitDisabled]="false"
        >
          Under way
        </ui-sidebar>
      </div>
      <div class="[transform:translate(0)]">
        <ui-sidebar
          headerText="A panel whose long title says what it is for and needs two lines"
          [isSubmitLoading]="false"
          [isSubmitDisabled]="true"
        >
          Nothing to save yet
        </ui-sidebar>
      </div>
      <div class="[transform:translate(0)]">
        <ui-sidebar
          headerText="Loading"
          [isInitialLoading]="true"
          [isSubmitLoading]="false"
          [isSubmitDisabled]="true"
          [avatarImage]="{ url: '', alttag: '' }"
        />
      </div>
    </div>
  `,
  providers: [
    {
      provide: ModalOverlayRef,
      // SidebarComponent injects a ModalOverlayRef and cannot be made without one. The provider
      // sits on the gallery component, so all four frames share this single ref. The inject() call
      // works because a factory runs in an injection context.
      useFactory: () => new ModalOverlayRef(inject(FloatingLayerService).createEntry({}), undefined),
    },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SidebarGalleryComponent {
  /**
   * A template sees only the members of its class, so the enum needs a field for the second frame
   * to use Type.Danger.
   */
  protected readonly Type = DsComponentTypes;
  /**
   * The picture is contained in the address itself, so the gallery loads no file for it.
   */
  protected readonly picture =
    'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><rect width="1" height="1" fill="teal"/></svg>';
  protected readonly lines = Array.from({ length: 14 }, (_, index) => index + 1);
}
