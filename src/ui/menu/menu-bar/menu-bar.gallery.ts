/*
 * Shows the menu bar in four frames, each with its own mix of inputs: a calculation that can be
 * started, an agent with a long organization name in the loading state, a failed calculation
 * without the bottom bar, and a set-up that is not completed. Only the first frame reacts to the
 * calculate output; the others are still pictures.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { DisabledState } from '@core/vocabulary/layout';
import { UserTheme } from '@core/vocabulary/user';
import { MenuBarComponent } from './menu-bar.component';

/** The menu of a signed-in user for the component page of the development build. */
@Component({
  selector: 'app-gallery-menu-bar',
  imports: [MenuBarComponent],
  template: `
    <div [class]="frame">
      <ui-menu-bar
        userInitials="M"
        [userTheme]="Theme.Light"
        [isCalculationInProgress]="isCalculating()"
        [lastSuccessfulCalculationDate]="date"
        (calculate)="calculate()"
      />
    </div>
    <div [class]="frame">
      <ui-menu-bar
        userInitials="M"
        organizationName="Tax advisors Miller, Smith and daughters"
        [userTheme]="Theme.Light"
        [isAgent]="true"
        [isCalculationInProgress]="true"
        [disabledState]="State.LOADING"
      />
    </div>
    <div [class]="frame">
      <ui-menu-bar
        userInitials="M"
        [userTheme]="Theme.Light"
        [hideBottomBar]="true"
        [calculationStatus]="Status.ERROR"
        [lastSuccessfulCalculationDate]="date"
      />
    </div>
    <div [class]="frame">
      <ui-menu-bar [userTheme]="Theme.Light" [isSetUpCompleted]="false" />
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuBarGalleryComponent {
  /**
   * Templates see only members of the class, so the enums are held here for the bindings above.
   */
  protected readonly Theme = UserTheme;
  protected readonly State = DisabledState;
  protected readonly Status = CalculationStatus;
  protected readonly date = new Date('2025-03-14T09:00:00Z');
  /** Stands for a window: the bars are fixed to it. */
  protected readonly frame = 'border-qy-border-outer relative h-52 transform-gpu overflow-hidden border';
  /**
   * Drives the first frame alone; the second is bound to a constant true.
   */
  protected readonly isCalculating = signal(false);

  /**
   * Plays a calculation without a backend: the flag goes up at once and comes down after 2000 ms.
   */
  protected calculate(): void {
    this.isCalculating.set(true);
    setTimeout(() => this.isCalculating.set(false), 2000);
  }
}
