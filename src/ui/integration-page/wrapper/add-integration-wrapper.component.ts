/*
 * Draws a card with a heading, a close button, the projected content of the page and, if wanted, a
 * submit button. State flows in through inputs and wishes flow out through two outputs without a
 * payload; nothing is stored here, so the page has to feed back each change, such as disabling
 * submit while it works. A click on a disabled submit button is not lost: it can mark the fields
 * that are still missing.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import type { ImageInfo } from '@core/images/image-info';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import {
  DsComponentColor,
  DsComponentCorner,
  DsComponentSize,
  DsComponentTypes,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { injectMissingMarks } from '../../forms/missing-marks';

/** The frame of the pages that add an integration. It only reports what the user wants; the page acts. */
@Component({
  selector: 'ui-add-integration-wrapper',
  imports: [
    DsAvatarComponent,
    DsButtonComponent,
    DsCardBodyComponent,
    DsCardComponent,
    DsCardHeaderComponent,
    DsIconButtonComponent,
    DsIconComponent,
    DsLoadingSpinnerComponent,
    PageHeadingDirective,
    TranslatePipe,
  ],
  template: `
    <ds-card>
      <ds-card-header paddingClass="py-2 pl-4 pr-2 sm:pl-5 sm:pr-3">
        <div class="flex min-w-0 items-center gap-3 self-center">
          @if (image(); as image) {
            <ds-avatar [size]="Size.Medium" [corners]="Corner.Circle">
              <img [src]="image.url" [alt]="image.alttag" />
            </ds-avatar>
          } @else if (icon(); as icon) {
            <ds-avatar
              class="bg-qy-theme-bg-blue-light"
              [type]="Type.Ghost"
              [size]="Size.Medium"
              [corners]="Corner.Circle"
            >
              <ds-icon [iconType]="icon" [type]="Color.Blue" [clickable]="false" />
            </ds-avatar>
          }
          <h1 class="min-w-0 text-base font-semibold break-words">{{ header() }}</h1>
        </div>
        <ds-icon-button
          [icon]="Icon.X"
          [aria-label]="'action.close' | translate"
          [disabled]="cancelDisabled()"
          (handleClick)="handleCancel.emit()"
        />
      </ds-card-header>
      <ds-card-body>
        <ng-content />
        @if (hasSubmit()) {
          <div class="mx-auto mt-6 w-full max-w-[330px]">
            <ds-button
              [fullWidth]="true"
              [height]="48"
              [type]="Type.Primary"
              [id]="submitId() || null"
              rawCssClasses="disabled:pointer-events-none"
              [disabled]="submitDisabled()"
              (click)="submitDisabled() && !submitLoading() && markMissing()"
              (handleClick)="handleSubmit.emit()"
            >
              {{ submitText() | translate }}
              @if (submitLoading()) {
                <ds-loading-spinner />
              }
            </ds-button>
          </div>
        }
      </ds-card-body>
    </ds-card>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddIntegrationWrapperComponent {
  /**
   * Shown as it stands, unlike submitText, so the page passes a heading that is already
   * translated.
   */
  readonly header = input('');
  /**
   * Wins over the icon. With neither of them the heading stands without an avatar.
   */
  readonly image = input<ImageInfo | null>();
  /** Shown only without an image. */
  readonly icon = input<DsIconType | null>();
  /**
   * A translation key, resolved in the template.
   */
  readonly submitText = input('addIntegration.continue');
  /**
   * Ends up as the id of the button; an empty value is turned into null, so that no blank id is
   * passed on.
   */
  readonly submitId = input('');
  /**
   * Concerns the close button alone; submit has its own switch.
   */
  readonly cancelDisabled = input(false);
  /**
   * When false, the button goes together with its spacing and the projected content stays. A page
   * then has to offer its own way on.
   */
  readonly hasSubmit = input(true);
  /**
   * Also decides what a click on the button's host does. Disabled and not loading means that input
   * is missing, so markMissing runs; disabled and loading means that work is under way, so nothing
   * is marked; enabled, the check stops at once and handleSubmit does the reporting. The
   * pointer-events class on the disabled button belongs to this: it lets the press through to the
   * host, where the click is heard.
   */
  readonly submitDisabled = input(false);
  /** Only shows the spinner: the page disables the button when it wants no second click. */
  readonly submitLoading = input(false);

  /**
   * Emitted by the close button. The frame does not leave the page by itself.
   */
  readonly handleCancel = output();
  readonly handleSubmit = output();

  /**
   * Obtained in a field initializer because inject functions need the injection context, which is
   * gone by the time of a click.
   */
  protected readonly markMissing = injectMissingMarks();

  /**
   * The enums are repeated as members because the template cannot see imports.
   */
  protected readonly Color = DsComponentColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
}
