import { NgComponentOutlet } from '@angular/common';
import type { Type } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  ViewEncapsulation,
  afterNextRender,
  computed,
  inject,
  input,
  reflectComponentType,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import type { TabId } from '@ui/tabs/tab-item';
import { TabsComponent } from '@ui/tabs/tabs.component';
import { readTabId } from './dashboard-address';
import { DashboardHoldingsStateService } from './dashboard-holdings-state.service';
import type { DashboardTabInputs } from './dashboard-tab';

/** The lower part of the dashboard: one tab at a time. */
@Component({
  selector: 'dashboard-holdings',
  imports: [NgComponentOutlet, TabsComponent],
  template: `
    <!-- Moves into the component of the current tab, whose bar it sticks with. -->
    <ui-tabs
      #strip
      [tabs]="tabs()"
      [currentTabId]="vm().currentTabId"
      [isFloating]="vm().currentTabId === Tab.INSIGHTS"
      (selectTab)="selectTab($event)"
    />
    @if (component(); as component) {
      <ng-container
        *ngComponentOutlet="component; inputs: inputs(); content: content(); injector: state.tabsInjector"
      />
    }
  `,
  // For the bars of all tabs. They stand below the top bar, which makes room for what covers the page there.
  styles: `
    .sticky-holdings-bar {
      position: sticky;
      top: calc(63.9px + env(safe-area-inset-top));
      z-index: 10;
      background: var(--c-qy-app-background);
    }
    .sticky-holdings-bar-top-notch {
      top: 80px;
    }
    .sticky-holdings-bar-dynamic-island {
      top: 96px;
    }
    .sticky-holdings-bar-mobile-app-banner {
      top: 160px;
    }
  `,
  host: { class: 'block' },
  encapsulation: ViewEncapsulation.None,
  providers: [DashboardHoldingsStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardHoldingsComponent {
  protected readonly state = inject(DashboardHoldingsStateService);
  private readonly injector = inject(Injector);

  readonly timeSelection = input(TimeScale.ONE_WEEK);
  readonly hasTransactions = input(true);

  private readonly strip = viewChild.required<TabsComponent, ElementRef<HTMLElement>>('strip', {
    read: ElementRef,
  });

  protected readonly Tab = DashboardHoldingTab;
  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  protected readonly tabs = toSignal(this.state.tabs$, { initialValue: [] });

  protected readonly component = computed(() => this.state.getTab(this.vm().currentTabId)?.component);
  private readonly mirror = computed(() => reflect(this.component()));
  protected readonly inputs = computed(() => {
    const offered: DashboardTabInputs = {
      timeSelection: this.timeSelection(),
      hasTransactions: this.hasTransactions(),
      topMarginType: this.vm().topMarginType,
    };
    const declared = new Set(this.mirror()?.inputs.map(({ templateName }) => templateName));
    return Object.fromEntries(Object.entries(offered).filter(([name]) => declared.has(name)));
  });
  protected readonly content = computed(() =>
    this.mirror()?.ngContentSelectors.map(selector =>
      selector === '[tabsContent]' ? [this.strip().nativeElement] : [],
    ),
  );

  protected selectTab(id: TabId): void {
    const focused = document.activeElement as HTMLElement | null;
    this.state.setTabIdEvent$.next(readTabId({ tabId: id }));
    // An element that moves loses the focus, and with it whoever works by keyboard their place.
    afterNextRender({ write: () => focused?.focus({ preventScroll: true }) }, { injector: this.injector });
  }
}

const reflect = (component?: Type<unknown>) => component && reflectComponentType(component);
