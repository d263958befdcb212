import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import type { Id } from '@data/shared.wire';
import { UserNotificationSettingsComponent } from '@ui/user-widgets/notification-settings/user-notification-settings.component';
import { SettingsSidebarKey } from '@ui/user-widgets/settings-sidebar/settings-sidebar-option';
import { UserAreaComponent } from '@user/area/user-area.component';
import { Subject, map, merge } from 'rxjs';
import { NotificationsService } from './notifications.service';

/** Which mailings the user gets. */
@Component({
  selector: 'user-notifications',
  imports: [UserAreaComponent, UserNotificationSettingsComponent],
  template: `
    <user-area [page]="Page.Notifications">
      <user-notification-settings
        [notificationSubscriptions]="vm().notificationSubscriptions"
        [isLoading]="vm().notificationSubscriptionsLoading"
        [error]="vm().notificationSubscriptionsError"
        (changeAll)="changeAllEvent$.next($event)"
        (changeGroup)="changeGroupEvent$.next($event)"
        (changeCampaign)="changeCampaignEvent$.next($event)"
        (refresh)="notificationsService.loadUserNotificationsEvent$.next()"
      />
    </user-area>
  `,
  host: { class: 'block' },
  providers: [NotificationsService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsComponent {
  protected readonly notificationsService = inject(NotificationsService);

  readonly changeAllEvent$ = new Subject<boolean>();
  readonly changeGroupEvent$ = new Subject<{ groupId: Id; value: boolean }>();
  readonly changeCampaignEvent$ = new Subject<{ campaignId: Id; value: boolean }>();

  protected readonly vm = toSignal(this.notificationsService.vm$, { requireSync: true });

  protected readonly Page = SettingsSidebarKey;

  constructor() {
    const change$ = merge(
      this.changeAllEvent$.pipe(map(isSubscribed => ({ isSubscribed }))),
      this.changeGroupEvent$.pipe(map(({ groupId, value }) => ({ groupId, isSubscribed: value }))),
      this.changeCampaignEvent$.pipe(map(({ campaignId, value }) => ({ campaignId, isSubscribed: value }))),
    );
    injectEffects().register(change$, change =>
      this.notificationsService.updateUserNotificationsEvent$.next(change),
    );
    this.notificationsService.loadUserNotificationsEvent$.next();
  }
}
