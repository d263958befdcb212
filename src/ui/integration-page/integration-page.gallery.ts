/*
 * Renders two copies of the frame side by side, stacked below the md breakpoint, so that the parts
 * can be looked at without a real integration. The left frame gets an image and keeps its buttons
 * enabled; the right one gets an icon and has both buttons disabled with the spinner on. Inside
 * stand info links with and without an address, and cards that lead to a route, carry a long name
 * or are disabled. The outputs of the frames are not bound, so pressing close or continue changes
 * nothing here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { ClickableCardComponent } from './clickable-card/clickable-card.component';
import { AddIntegrationDescriptionComponent } from './description/add-integration-description.component';
import { InfoLinkComponent } from './info-link/info-link.component';
import { AddIntegrationWrapperComponent } from './wrapper/add-integration-wrapper.component';

/** A page that adds an integration, for the component page of the development build. */
@Component({
  selector: 'app-gallery-integration-page',
  imports: [
    AddIntegrationDescriptionComponent,
    AddIntegrationWrapperComponent,
    ClickableCardComponent,
    InfoLinkComponent,
  ],
  template: `
    <div class="grid items-start gap-4 md:grid-cols-2">
      <ui-add-integration-wrapper
        header="Add Main Exchange"
        [image]="{ url: picture, alttag: 'Main Exchange' }"
      >
        <div class="flex flex-col gap-4">
          <ui-add-integration-description
            text="Connect your account. Quillory only reads your transactions and can't move any assets."
          />
          <ui-info-link link="https://help.quillory.example" text="How to connect your account" />
          <ui-info-link text="Show the steps again" />
        </div>
      </ui-add-integration-wrapper>
      <ui-add-integration-wrapper
        header="Add a wallet"
        [icon]="Icon.WALLET"
        [cancelDisabled]="true"
        [submitDisabled]="true"
        [submitLoading]="true"
      >
        <div class="grid grid-cols-2 gap-3 sm:grid-cols-3">
          <ui-clickable-card internalLink="/gallery" text="Main Exchange" [image]="picture" />
          <ui-clickable-card text="A name that is too long for its tile" [image]="picture" />
          <ui-clickable-card text="Template" [icon]="Icon.TEMPLATE" />
          <ui-clickable-card text="Add another address" [icon]="Icon.PLUS_CIRCLE" [disabled]="true" />
          <ui-clickable-card alt="Google" [icon]="Icon.GOOGLE" />
          <ui-clickable-card
            text="With a frame"
            [icon]="Icon.DOCUMENT_ADD"
            [iconAvatarNgClass]="{ 'bg-qy-theme-bg-blue-light': true }"
          />
        </div>
      </ui-add-integration-wrapper>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationPageGalleryComponent {
  /**
   * Templates read members of the instance, not imports, so the enum is held here for expressions
   * such as Icon.WALLET.
   */
  protected readonly Icon = DsIconType;
  /**
   * The picture travels inside its own address, so no image file is needed. The encoding matters
   * for the fill colour: #f7931a becomes %23f7931a, where a bare # would start the URL's fragment
   * and cut the SVG off.
   */
  protected readonly picture =
    'data:image/svg+xml,' +
    encodeURIComponent(
      '<svg xmlns="http://www.w3.org/2000/svg"><rect width="99" height="99" fill="#f7931a"/></svg>',
    );
}
