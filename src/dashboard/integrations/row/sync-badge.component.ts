/*
 * Draws a badge from a label, an icon and a syncing flag that the parent hands in. One computed
 * value picks a pair of background and text colour from the flag and the icon, and the template
 * gives the pair's text colour to icon and label alike.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentFgColor } from '@design-system/tokens/tokens';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

const SYNCING = { background: 'bg-qy-theme-bg-blue-light', text: DsComponentFgColor.Blue };
const PAUSED = { background: 'bg-qy-theme-bg-amber-light', text: DsComponentFgColor.AmberDark };
const AT_REST = { background: 'bg-qy-theme-bg-gray-basic-light', text: DsComponentFgColor.Black };

/** Names the state of an integration's data; its colour tells from afar what is on its way or stands still. */
@Component({
  selector: 'dashboard-sync-badge',
  imports: [BadgeComponent],
  template: `
    <ui-badge
      [label]="label()"
      [icon]="icon()"
      [iconColor]="look().text"
      [backgroundColor]="look().background"
      [rawTextCssClasses]="look().text"
    />
  `,
  host: { class: 'inline-flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyncBadgeComponent {
  readonly label = input.required<string>();
  readonly icon = input(DsIconType.SYNCED);
  readonly isSyncing = input(false);

  /**
   * Syncing comes first: with `isSyncing` true and the pause icon the badge is blue, not amber. At
   * rest, an icon other than pause, the default included, gives gray.
   */
  protected readonly look = computed(() => {
    if (this.isSyncing()) return SYNCING;
    return this.icon() === DsIconType.PAUSE ? PAUSED : AT_REST;
  });
}
