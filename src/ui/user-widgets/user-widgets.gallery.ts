/*
 * Shows the sidebar, the notification settings and the organisation settings one below the other
 * with fixed data, so that their states can be compared without a backend. The notification
 * settings appear three times: with data, with data while loading, and loading before there is any
 * data. The organisation list appears once filled and once loading without a list. No outputs are
 * bound, so what the widgets emit goes nowhere here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { MarketingSubscriptions } from '@data/user/marketing/marketing-subscriptions';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { UserNotificationSettingsComponent } from './notification-settings/user-notification-settings.component';
import { UserOrganizationSettingsComponent } from './organization-settings/user-organization-settings.component';
import { SettingsSidebarKey } from './settings-sidebar/settings-sidebar-option';
import { UserSettingsSidebarComponent } from './settings-sidebar/user-settings-sidebar.component';

/**
 * Serves for groups as well: a group spreads the result and adds its own `campaigns`, so the ids 1
 * to 4 run through both levels without a repeat.
 */
const campaign = (id: number, title: string, isSubscribed = true) => ({
  id,
  title,
  description: 'Once a month at most, with what changed since the last one.',
  isSubscribed,
});

/** The widgets of the user area for the component page of the development build. */
@Component({
  selector: 'app-gallery-user-widgets',
  imports: [
    UserNotificationSettingsComponent,
    UserOrganizationSettingsComponent,
    UserSettingsSidebarComponent,
  ],
  template: `
    <user-settings-sidebar
      firstName="Alex"
      lastName="Berg"
      [selectedOptionKey]="Key.Notifications"
      [theme]="1"
    />
    <user-notification-settings [notificationSubscriptions]="subscriptions" [isLoading]="false" />
    <user-notification-settings [notificationSubscriptions]="subscriptions" [isLoading]="true" />
    <user-notification-settings [notificationSubscriptions]="null" [isLoading]="true" />
    <user-organization-settings [organizations]="organizations" />
    <user-organization-settings [loading]="true" />
  `,
  host: { class: 'flex max-w-[760px] flex-col gap-6' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserWidgetsGalleryComponent {
  protected readonly Key = SettingsSidebarKey;
  /**
   * Campaign 3 is the one that is switched off, and the second group has no campaigns, so a group
   * that stands alone is shown too.
   */
  protected readonly subscriptions: MarketingSubscriptions = {
    isSubscribed: true,
    campaignGroups: [
      { ...campaign(1, 'News'), campaigns: [campaign(2, 'New features'), campaign(3, 'Events', false)] },
      { ...campaign(4, 'Taxes'), campaigns: [] },
    ],
  };
  /**
   * The index given by `map` becomes the id, so the entries get 0 and 1. The first has an
   * acceptance date and the second only an invitation, which brings both the granted and the
   * pending status to the page.
   */
  protected readonly organizations = [
    { name: 'Berg & Partners', invitedAt: new Date('2025-01-02'), inviteAcceptedAt: new Date('2025-01-03') },
    {
      name: 'An office whose name is much too long to stand on one line beside its menu on any screen',
      invitedAt: new Date('2025-02-02'),
    },
  ].map((organization, id): SharedAccessOrganization => ({
    ...organization,
    id,
    email: 'office@example.com',
    clientId: id,
    assignedMember: { id, email: 'office@example.com', name: 'Kim' },
  }));
}
