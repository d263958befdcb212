import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import type { Id } from '@data/shared.wire';
import type { MarketingSubscriptions } from '@data/user/marketing/marketing-subscriptions';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '../../table/load-error/load-error.component';
import { UserNotificationSettingItemComponent } from './user-notification-setting-item.component';

/** Which mailings the user gets: all, by group, or one by one. */
@Component({
  selector: 'user-notification-settings',
  imports: [
    DsCardBodyComponent,
    DsCardComponent,
    DsLoadingSpinnerComponent,
    LoadErrorComponent,
    PageHeadingDirective,
    TranslatePipe,
    UserNotificationSettingItemComponent,
  ],
  templateUrl: './user-notification-settings.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserNotificationSettingsComponent {
  readonly notificationSubscriptions = input.required<MarketingSubscriptions | null | undefined>();
  readonly isLoading = input.required<boolean>();
  /** Of the last load; it shows only while there is nothing else to show. */
  readonly error = input<unknown>();

  readonly changeAll = output<boolean>();
  readonly changeGroup = output<{ groupId: Id; value: boolean }>();
  readonly changeCampaign = output<{ campaignId: Id; value: boolean }>();
  readonly refresh = output();

  protected readonly Size = DsComponentSize;
}
