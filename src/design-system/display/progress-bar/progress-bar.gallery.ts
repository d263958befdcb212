/*
 * Shows the progress bar over its range, in its colours and with two kinds of corners. The first
 * loop includes 1 and 99, which are drawn at 3 and 97 per cent, so the limits can be seen next to
 * a truly empty and a truly full bar.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsComponentColor, DsComponentCorner } from '@design-system/tokens/tokens';
import { DsProgressBarComponent } from './progress-bar.component';

/** Progress bars for the component page of the development build. */
@Component({
  selector: 'app-gallery-progress-bar',
  imports: [DsProgressBarComponent],
  template: `
    <div class="flex flex-col gap-4">
      @for (current of [0, 1, 50, 99, 100]; track current) {
        <ds-progress-bar [current]="current" />
      }
      @for (color of colors; track color) {
        <ds-progress-bar [current]="40" [barColor]="color" [backgroundColor]="Color.LighterGrey" />
      }
      <ds-progress-bar [current]="60" rawCssClasses="h-3" [corners]="Corner.RoundedMd" />
      <ds-progress-bar [current]="60" rawCssClasses="h-3" [corners]="Corner.Box" />
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressBarGalleryComponent {
  protected readonly Color = DsComponentColor;
  protected readonly Corner = DsComponentCorner;
  /**
   * These are the colours the bar has a class for; another one would leave its filled part
   * unpainted.
   */
  protected readonly colors = [
    DsComponentColor.Blue,
    DsComponentColor.LightBlue,
    DsComponentColor.Yellow,
    DsComponentColor.Green,
  ];
}
