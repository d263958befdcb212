import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { DsStepsComponent } from '@design-system/display/steps/steps.component';
import { TopPositionService } from '@ui/layout/top-position.service';
import { UserSetupService } from './steps/user-setup.service';

/** The frame of the first-run setup: how far the user has come, above the page of the current step. */
@Component({
  selector: 'user-setup-onboarding',
  imports: [DsStepsComponent, RouterOutlet],
  template: `
    @let progress = state();
    <div
      class="bg-qy-app-background low-window:static sticky z-10 w-full px-4 pt-4 pb-2"
      [style.top.px]="top()"
    >
      <ds-steps
        class="mx-auto max-w-[560px]"
        [steps]="progress.steps"
        [selectedStep]="progress.selectedStep"
      />
    </div>
    <div class="phablet:pt-6 w-full px-4 pt-2 pb-6">
      <router-outlet />
    </div>
  `,
  providers: [UserSetupService],
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserOnboardingComponent {
  protected readonly state = toSignal(inject(UserSetupService).state$, { requireSync: true });
  protected readonly top = toSignal(inject(TopPositionService).topPositionClass$, { initialValue: 0 });
}
