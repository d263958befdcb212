/*
 * Decides what the user menu offers. Three things are weighed: the ids that the environment lists,
 * whether the set-up is completed, which it reads from the surrounding bar, and whether the
 * support chat is already visible. The chat entry needs its id listed, a supportChatId and a chat
 * that is not visible. The computed values follow the bar and the chat service, while the
 * environment is read as a fixed record.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { environment } from '@core/environment/environment';
import { UserMenuItemId } from '@core/environment/menu-item-id';
import { IntercomService } from '@core/support-chat/intercom.service';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import {
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
  DsOverlayPosition,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuBarForm } from '../menu-bar-form';

/** The avatar at the end of both menu bars, and the menu behind it. */
@Component({
  selector: 'ui-user-menu',
  imports: [
    DsAvatarComponent,
    DsDropdownItemComponent,
    DsIconComponent,
    DsOverlayComponent,
    ExternalLinkDirective,
    MenuDirective,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './user-menu.component.html',
  host: { class: 'flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserMenuComponent {
  private readonly intercom = inject(IntercomService);
  private readonly environment = inject(environment);
  /**
   * Injected by the abstract form, so the same menu works in any bar that provides itself as
   * MenuBarForm. Outside such a bar the injection fails.
   */
  protected readonly bar = inject(MenuBarForm);

  readonly isMobile = input(false);

  protected readonly Icon = DsIconType;
  protected readonly FgColor = DsComponentFgColor;
  protected readonly Type = DsComponentTypes;
  protected readonly Size = DsComponentSize;
  protected readonly Corner = DsComponentCorner;
  protected readonly Position = DsOverlayPosition;
  /**
   * Belongs to this instance alone, and starts closed.
   */
  protected readonly isOpen = signal(false);

  /**
   * Worked out once, while the fields are initialized. isListed reads the environment field, so
   * that field must stay declared above this one.
   */
  protected readonly hasPersonalAccount = this.isListed(UserMenuItemId.PERSONAL_ACCOUNT);
  /** On wide windows the chat has a button of its own. */
  protected readonly hasChat = computed(
    () =>
      this.isListed(UserMenuItemId.OPEN_AI_CHAT) &&
      !!this.environment.supportChatId &&
      !this.intercom.visible(),
  );
  /**
   * A link stays only if it is both offered at this moment and listed for the build. Say advisory,
   * forum and Discord are listed: before the set-up is completed only advisory remains, and
   * afterwards the result is advisory, Discord, forum. The order is that of this array, not of the
   * environment's list. Addresses are translation keys, so that they can differ by language,
   * except for the help center's.
   */
  protected readonly outsideLinks = computed(() =>
    [
      {
        id: UserMenuItemId.ADVISORY,
        label: 'internal.nav.dropdown.advisory',
        icon: DsIconType.AGENT_X,
        address: 'internal.nav.dropdown.advisoryLink',
        isOffered: true,
      },
      {
        id: UserMenuItemId.HELP_CENTER,
        label: 'internal.nav.dropdown.helpcenter',
        icon: DsIconType.EXTERNAL_LINK,
        // The lookup of texts leaves an address as it is.
        address: this.environment.helpCenterUrl,
        isOffered: this.bar.isSetUpCompleted(),
      },
      {
        id: UserMenuItemId.DISCORD,
        label: 'internal.nav.dropdown.discord',
        icon: DsIconType.DISCORD,
        address: 'internal.nav.dropdown.discordLink',
        isOffered: this.bar.isSetUpCompleted(),
      },
      {
        id: UserMenuItemId.FORUM,
        label: 'internal.nav.dropdown.forum',
        icon: DsIconType.GROUP,
        address: 'internal.nav.dropdown.forumLink',
        isOffered: this.bar.isSetUpCompleted(),
      },
    ].filter(({ id, isOffered }) => isOffered && this.isListed(id)),
  );

  protected openChatbot(): void {
    this.intercom.openChat();
  }

  /**
   * An id missing from the record gives false, which hides the entry whatever the other conditions
   * say.
   */
  private isListed(id: UserMenuItemId): boolean {
    return this.environment.userMenuItemIds.includes(id);
  }
}
