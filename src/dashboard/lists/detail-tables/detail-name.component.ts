import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentCorner, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { DetailLinkComponent } from './detail-link.component';
import type { DetailSubject } from './detail-subject';

/** Picture and linked name of an entry. */
@Component({
  selector: 'dashboard-detail-name',
  imports: [DetailLinkComponent, DsAvatarComponent, DsIconComponent],
  template: `
    @let subject = this.subject();
    @if (subject.icon) {
      <ds-icon
        [iconType]="subject.icon"
        [type]="Color.GrayDark"
        [size]="Size.MediumLarge"
        [clickable]="false"
      />
    } @else if (subject.image) {
      <ds-avatar [corners]="Corner.Circle" [size]="Size.SmallMedium">
        <img alt="" width="20" height="20" [src]="subject.image" />
      </ds-avatar>
    }
    <div class="flex min-w-0 flex-col">
      <dashboard-detail-link [name]="subject.name" [tabId]="subject.tabId" [query]="subject.query" />
      @if (subject.note) {
        <span class="text-qy-theme-fg-gray-dark truncate text-xs">{{ subject.note }}</span>
      }
    </div>
  `,
  host: { class: 'flex min-w-0 items-center gap-2 font-medium' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailNameComponent {
  readonly subject = input.required<DetailSubject>();

  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
}
