import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DebugService } from '@core/device/debug.service';
import { InTurnDirective } from '@core/turns/in-turn.directive';

/** Two columns of cards, one below the other on narrow screens, and the version line that support asks for. */
@Component({
  selector: 'user-settings-columns',
  imports: [InTurnDirective],
  template: `
    <div class="flex min-w-0 flex-1 flex-col gap-4"><ng-content select="[firstColumn]" /></div>
    <div class="flex min-w-0 flex-1 flex-col gap-4">
      <ng-content />
      <p *qyInTurn class="text-qy-theme-fg-gray-dark text-center text-xs">{{ debugInfo }}</p>
    </div>
  `,
  host: { class: 'tabletLg:flex-row flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsColumnsComponent {
  protected readonly debugInfo = inject(DebugService).getDebugInfo();
}
