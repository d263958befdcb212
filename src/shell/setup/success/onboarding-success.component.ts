import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  computed,
  effect,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { InnerHtmlPipe } from '@core/pipes/inner-html.pipe';
import { injectEffects } from '@core/state/effects';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { SetupCardComponent } from '../setup-card.component';
import { OverviewStep, stepToContentMap } from './overview-step';

/** The end of the setup: three pages about what comes next. */
@Component({
  selector: 'user-setup-onboarding-success',
  imports: [DsButtonComponent, InnerHtmlPipe, PageHeadingDirective, SetupCardComponent, TranslatePipe],
  template: `
    <user-setup-card [windowWidth]="windowWidth()" [button]="button">
      @let content = overviewContent();
      <div class="mx-auto max-w-[400px] text-center" aria-live="polite">
        <h1 class="text-lg font-semibold">{{ content.header | translate }}</h1>
        <p
          class="text-qy-theme-fg-gray-dark phablet:min-h-18 mt-2 min-h-24 text-balance whitespace-pre-line"
          [innerHTML]="content.description | translate | innerHtml"
        ></p>
      </div>
      <img
        alt=""
        width="500"
        height="330"
        class="mx-auto mt-4 h-auto w-full max-w-[400px]"
        draggable="false"
        [src]="content.illustration"
      />
    </user-setup-card>

    <ng-template #button>
      @let isLast = overviewStep() === Step.STEP_3;
      <ds-button
        class="block"
        [id]="isLast ? 'app_setup_success_button' : null"
        [type]="isLast ? Type.Primary : Type.Secondary"
        [fullWidth]="true"
        [height]="48"
        (handleClick)="handleButtonClick()"
      >
        {{ (isLast ? 'onboarding.start' : 'action.continue') | translate }}
      </ds-button>
    </ng-template>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingSuccessComponent {
  private readonly navigation = inject(NavigationService);

  readonly overviewStep = signal(OverviewStep.STEP_1);
  readonly overviewContent = computed(() => stepToContentMap[this.overviewStep()]);

  protected readonly Step = OverviewStep;
  protected readonly Type = DsComponentTypes;
  protected readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  constructor() {
    const window = inject(DOCUMENT).defaultView;
    effect(() => {
      this.overviewStep();
      window?.scrollTo(0, 0);
    });
    // Who has no integration yet is led back here, and a button without any effect would look broken.
    const isLedBack$ = this.navigation.openingUrl$.pipe(
      filter(url => url.startsWith(NavigationRoutes.Setup)),
    );
    injectEffects().register(isLedBack$, () => this.overviewStep.set(OverviewStep.STEP_1));
  }

  handleButtonClick(): void {
    const steps = Object.values(OverviewStep);
    const next = steps[steps.indexOf(this.overviewStep()) + 1];
    if (next) this.overviewStep.set(next);
    else this.openDashboard();
  }

  openDashboard(): void {
    this.navigation.changeUrlEvent$.next({
      url: NavigationRoutes.Dashboard,
      queryParams: { tabId: DashboardHoldingTab.INTEGRATIONS },
      replacesPage: true,
    });
  }
}
