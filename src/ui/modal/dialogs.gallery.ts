/*
 * Opens the real dialogs from buttons and prints what came of them. Both paths end in the chosen
 * signal: the options dialog reports through its fromModal$ stream, the spam dialog through the
 * action handed over with the event.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { MarkAsSpamInfoService } from './mark-as-spam-info/mark-as-spam-info.service';
import { ModalService } from './modal.service';
import type { OptionsModalData } from './options-modal/options-modal.component';
import { OptionsModalComponent } from './options-modal/options-modal.component';

/** The finished dialogs for the component page of the development build. */
@Component({
  selector: 'app-gallery-dialogs',
  imports: [DsButtonComponent],
  template: `
    <div class="flex flex-wrap gap-3">
      <ds-button (handleClick)="choose()">Options</ds-button>
      <ds-button (handleClick)="choose('two-line')">Options on two lines</ds-button>
      <ds-button (handleClick)="markAsSpam()">Mark as spam</ds-button>
    </div>
    <p class="mt-2">Chosen: {{ chosen() }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogsGalleryComponent {
  private readonly modalService = inject(ModalService);
  private readonly markAsSpamInfoService = inject(MarkAsSpamInfoService);

  /**
   * Starts as the value of the first option, so the dialog opens with Euro selected. The type is
   * unknown because a dialog may hand back any value.
   */
  protected readonly chosen = signal<unknown>('eur');

  /**
   * Without an argument the mode is undefined, and the dialog falls back on its own layout. The
   * last option has no icon or description and a label long enough to test narrow screens.
   */
  protected choose(mode?: OptionsModalData['mode']): void {
    const options = [
      { label: 'Euro', value: 'eur', icon: DsIconType.CASH, description: 'Most of Europe' },
      { label: 'Dollar', value: 'usd', icon: DsIconType.GLOBE, description: 'United States' },
      { label: 'A currency with a name that is much longer than a phone is wide', value: 'long' },
    ];
    this.modalService
      .open(OptionsModalComponent, {
        options,
        title: 'action.change',
        selectedOptionValue: this.chosen(),
        mode,
      })
      .fromModal$.subscribe(({ data }) => {
        // Messages without data, such as a plain close, leave the earlier choice in place.
        if (data) this.chosen.set(data.selectedOptionValue);
      });
  }

  protected markAsSpam(): void {
    // A bare object with a next method takes the place of a subject here: calling it shows that
    // the flow went through. The list of assets is empty, so nothing real is named.
    this.markAsSpamInfoService.markAsSpamEvent$.next({
      markAsSpamAction: { next: () => this.chosen.set('spam') },
      markAsSpamParams: { assetIds: [], isSpam: true },
    });
  }
}
