import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';

export interface IntegrationTabItem {
  id: string;
  /** A text key, as is the badge. Icon and badge are kept for the record: the bar shows labels alone. */
  label: string;
  icon?: DsIconType;
  badge?: string;
}

/** The ways to connect a source, side by side. */
@Component({
  selector: 'integration-tabs',
  imports: [LockedWhileDirective, TranslatePipe],
  template: `
    @for (tab of tabs(); track tab.id) {
      <button
        type="button"
        role="tab"
        class="min-h-11 min-w-0 flex-1 cursor-pointer border-b-[3px] px-2 text-sm font-medium -outline-offset-2 disabled:cursor-not-allowed"
        [id]="tab.id"
        [class]="
          tab.id === selectedTabId()
            ? 'border-qy-theme-border-blue text-qy-theme-fg-blue'
            : 'text-qy-theme-fg-gray-dark border-transparent'
        "
        [attr.aria-selected]="tab.id === selectedTabId()"
        [attr.aria-controls]="tab.id + '-panel'"
        [lockedWhile]="disabled()"
        (click)="handleSelectTab.emit(tab.id)"
      >
        {{ tab.label | translate }}
      </button>
    }
  `,
  host: { class: 'border-qy-border-outer flex border-b', role: 'tablist' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationTabsComponent {
  readonly tabs = input.required<readonly IntegrationTabItem[]>();
  readonly selectedTabId = input.required<string | undefined>();
  readonly disabled = input(false);

  readonly handleSelectTab = output<string>();
}
