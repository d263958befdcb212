import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { BrowserService } from '@core/browser/browser.service';
import { environment } from '@core/environment/environment';
import { injectEffects } from '@core/state/effects';
import { Breakpoint } from '@core/vocabulary/layout';
import { map } from 'rxjs';

/** How wide the window is and in what browser, for builds that developers and testers look at. */
@Component({
  selector: 'ui-debug-info',
  template: `
    @if (mode === 'window') {
      <div
        class="bg-qy-card-background text-qy-theme-fg-gray-dark fixed top-0 left-0 z-[100] px-1 text-xs whitespace-nowrap"
      >
        {{ breakpoint() }} | Current window size {{ width() }}px | UserAgent {{ browser.name }}
        {{ browser.version }}
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebugInfoComponent {
  private readonly breakpointService = inject(BreakpointService);
  private readonly browserService = inject(BrowserService);
  private readonly effects = injectEffects();

  private readonly breakpoint$ = this.breakpointService.breakpoint$.pipe(
    map(breakpoint => `${Breakpoint[breakpoint]} (${breakpoint})`),
  );

  protected readonly mode = inject(environment).showDebugInfo;
  protected readonly breakpoint = toSignal(this.breakpoint$);
  protected readonly width = toSignal(this.browserService.windowSizeEvent$);
  protected readonly browser = this.browserService.getBrowser();

  constructor() {
    if (this.mode === 'console') {
      this.effects.register(this.breakpoint$, breakpoint => console.info(breakpoint));
    }
  }
}
