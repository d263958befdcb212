import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { CalloutType } from '@ui/vocabulary/callout-type';

export interface GroupMember {
  id: string | number;
  name: string;
  image?: string;
}

/** The members of a group, each with a badge that takes it out; without any, what saving does to the group. */
@Component({
  selector: 'dashboard-group-members',
  imports: [BadgeComponent, CalloutComponent, DsAvatarComponent, LockedWhileDirective, TranslatePipe],
  template: `
    @if (members().length) {
      <ul class="border-qy-border-outer divide-qy-border-outer divide-y rounded-lg border">
        @for (member of members(); track member.id) {
          <li class="flex items-center gap-2 px-3 py-2 text-sm">
            @if (member.image; as image) {
              <ds-avatar [size]="Size.XSmall">
                <img alt="" width="14" height="14" [src]="image" />
              </ds-avatar>
            }
            <span class="min-w-0 break-words">{{ member.name }}</span>
            <button
              type="button"
              class="relative ml-auto cursor-pointer after:absolute after:-inset-x-3 after:-inset-y-2 disabled:cursor-default disabled:opacity-50"
              [attr.aria-label]="'client.remove' | translate: { name: member.name }"
              [lockedWhile]="disabled()"
              (click)="removeMember.emit(member.id)"
            >
              <ui-badge [icon]="Icon.X" [clickable]="true" [disabled]="disabled()" />
            </button>
          </li>
        }
      </ul>
    } @else {
      <ui-callout
        [type]="Callout.Warning"
        [icon]="Icon.INFORMATION_CIRCLE"
        [label]="emptyText() | translate"
      />
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupMembersComponent {
  readonly members = input.required<readonly GroupMember[]>();
  /** A text key. */
  readonly emptyText = input.required<string>();
  readonly disabled = input(false);

  readonly removeMember = output<GroupMember['id']>();

  protected readonly Size = DsComponentSize;
  protected readonly Icon = DsIconType;
  protected readonly Callout = CalloutType;
}
