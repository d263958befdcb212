/*
 * Sends sample messages into the snackbar service and shows them on a demo page. Creating the
 * component pushes each sample once, and a click on a sample's button pushes the same object
 * again. A further button sends the markup template `message` as content, with a duration of 3000.
 * The class never hands anything to `ui-snackbar` itself: what passes between them goes through
 * the service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { SnackbarComponent } from './snackbar.component';

/** Messages of all kinds, and buttons that add more, for the component page of the development build. */
@Component({
  selector: 'app-gallery-snackbar',
  imports: [DsButtonComponent, SnackbarComponent],
  template: `
    <div class="flex min-h-[600px] flex-wrap content-start gap-3">
      @for (sample of samples; track sample.content) {
        <ds-button (handleClick)="add(sample)">{{ sample.content }}</ds-button>
      }
      <ds-button (handleClick)="add({ content: message, hasHideButton: false, duration: 3000 })">
        A template for 3 seconds
      </ds-button>
    </div>
    <ng-template #message>With <b>markup</b></ng-template>
    <ui-snackbar />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnackbarGalleryComponent {
  private readonly snackbarService = inject(SnackbarService);

  protected readonly samples: SnackbarConfig[] = [
    {
      content: 'Integration connected.',
      context: 'success',
      icon: DsIconType.CHECK_CIRCLE,
      hasHideButton: true,
    },
    {
      content:
        "That didn't work. Your link may have expired. You can request a new one from the sign-in page.",
      context: 'error',
      hasHideButton: true,
    },
    {
      content: 'Transactions are being updated',
      icon: DsIconType.REFRESH,
      iconSpin: true,
      hasHideButton: false,
    },
    {
      content: '12 transactions selected',
      hasHideButton: true,
      actions: [
        { label: 'Change label', handleClick: () => this.add({ content: 'Changed', hasHideButton: true }) },
      ],
    },
    {
      content: 'The report is ready.',
      context: 'success',
      hasHideButton: true,
      actions: [{ label: 'Open', link: 'https://www.quillory.example' }],
    },
  ];

  constructor() {
    // Field initialisers have run by now, so the list is filled, but the template is not built
    // yet: these messages leave before this page's `ui-snackbar` exists.
    this.samples.forEach(sample => this.add(sample));
  }

  protected add(config: SnackbarConfig): void {
    this.snackbarService.addSnackbar$.next(config);
  }
}
