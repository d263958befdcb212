/*
 * Renders a picture in the listed sizes, initials in each corner style and an icon in the primary
 * variant. The lists are read from the enums, so a new size or corner shows up without an edit
 * here. The picture is a data URL of 90 by 60, so a square frame cuts 15 units off the left and
 * right and keeps the centred circle whole.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentCorner, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { DsAvatarComponent } from './avatar.component';

/** Avatars for the component page of the development build. */
@Component({
  selector: 'app-gallery-avatar',
  imports: [DsAvatarComponent, DsIconComponent],
  template: `
    <div class="flex flex-wrap items-center gap-4">
      @for (size of sizes; track size) {
        <ds-avatar [size]="size" [corners]="Corner.Circle"><img [src]="picture" alt="" /></ds-avatar>
      }
      @for (corner of corners; track corner) {
        <ds-avatar [size]="Size.XLarge" [corners]="corner" [type]="Type.Secondary">AB</ds-avatar>
      }
      <ds-avatar [size]="Size.XLarge" [type]="Type.Primary"><ds-icon [iconType]="Icon.WALLET" /></ds-avatar>
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvatarGalleryComponent {
  /**
   * Templates see only members of the class, so the enums are repeated as fields.
   */
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly Icon = DsIconType;
  /**
   * Zero and MediumLarge are left out because the size table of the avatar has no entry for them:
   * the picture would have no frame to fill.
   */
  protected readonly sizes = Object.values(DsComponentSize).filter(
    size => size !== DsComponentSize.Zero && size !== DsComponentSize.MediumLarge,
  );
  /**
   * Not filtered: a corner style missing from the avatar's table would show here with square
   * corners.
   */
  protected readonly corners = Object.values(DsComponentCorner);
  /** Wider than high, to show how a picture is cropped. */
  protected readonly picture =
    'data:image/svg+xml,' +
    encodeURIComponent(
      '<svg xmlns="http://www.w3.org/2000/svg" width="90" height="60"><rect width="90" height="60" fill="#f7931a"/><circle cx="45" cy="30" r="18" fill="white"/></svg>',
    );
}
