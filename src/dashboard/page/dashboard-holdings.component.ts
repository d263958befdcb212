import { NgComponentOutlet } from '@angular/common';
import type { Type } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  ErrorHandler,
  Injector,
  ViewEncapsulation,
  afterNextRender,
  computed,
  inject,
  input,
  reflectComponentType,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { injectEffects } from '@core/state/effects';
import { AnewDirective } from '@core/turns/anew.directive';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { TopPositionService } from '@ui/layout/top-position.service';
import type { TabId } from '@ui/tabs/tab-item';
import { TabsComponent } from '@ui/tabs/tabs.component';
import type { Observable } from 'rxjs';
import { catchError, defer, distinctUntilChanged, filter, map, of, skip, switchMap } from 'rxjs';
import { readTabId } from './dashboard-address';
import { DashboardHoldingsStateService } from './dashboard-holdings-state.service';
import type { DashboardTab, DashboardTabInputs } from './dashboard-tab';
import { TabLoadErrorComponent } from './tab-load-error.component';

/** The lower part of the dashboard: one tab at a time. */
@Component({
  selector: 'dashboard-holdings',
  imports: [AnewDirective, InTurnDirective, NgComponentOutlet, TabsComponent],
  template: `
    <!-- Moves into the component of the current tab, whose bar it sticks with. -->
    <ui-tabs
      #strip
      [tabs]="tabs()"
      [currentTabId]="vm().currentTabId"
      [isFloating]="shown()?.id === Tab.INSIGHTS"
      (selectTab)="selectTab($event)"
    />
    @if (shown(); as shown) {
      <ng-container *qyInTurn>
        <ng-container *qyAnew="shown.component">
          <ng-container
            *ngComponentOutlet="
              shown.component;
              inputs: inputs();
              content: content();
              injector: state.tabsInjector
            "
          />
        </ng-container>
      </ng-container>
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
      top: 84px;
    }
    .sticky-holdings-bar-dynamic-island {
      top: 100px;
    }
    .sticky-holdings-bar-mobile-app-banner {
      top: 160px;
    }
  `,
  // Fills the window below the top bar: the tab's own bar stays there, whatever a tab shows.
  host: {
    class: 'block min-h-[calc(100dvh-var(--top)-var(--page-end))]',
    '[style.--top.px]': 'topPosition()',
  },
  encapsulation: ViewEncapsulation.None,
  providers: [DashboardHoldingsStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardHoldingsComponent {
  protected readonly state = inject(DashboardHoldingsStateService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly errorHandler = inject(ErrorHandler);

  readonly timeSelection = input(TimeScale.ONE_WEEK);
  readonly hasTransactions = input(true);

  private readonly strip = viewChild.required<TabsComponent, ElementRef<HTMLElement>>('strip', {
    read: ElementRef,
  });

  protected readonly Tab = DashboardHoldingTab;
  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  protected readonly topPosition = toSignal(inject(TopPositionService).topPositionClass$);
  protected readonly tabs = toSignal(this.state.tabs$, { initialValue: [] });

  /** The former tab stays until the code of the current one is there: nothing flashes. */
  protected readonly shown = toSignal(
    this.state.vm$.pipe(
      map(({ currentTabId }) => this.state.getTab(currentTabId)),
      distinctUntilChanged(),
      switchMap(tab => (tab ? this.load(tab).pipe(map(component => ({ id: tab.id, component }))) : of(null))),
    ),
    { initialValue: null },
  );
  private readonly mirror = computed(() => reflect(this.shown()?.component));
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

  constructor() {
    const next$ = toObservable(this.shown).pipe(
      filter(shown => shown !== null),
      skip(1),
    );
    injectEffects().register(next$, () => this.enterTab());
  }

  protected selectTab(id: TabId): void {
    this.state.setTabIdEvent$.next(readTabId({ tabId: id }));
  }

  private load(tab: DashboardTab): Observable<Type<unknown>> {
    if ('component' in tab) return of(tab.component);
    return defer(tab.loadComponent).pipe(
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        return of(TabLoadErrorComponent);
      }),
    );
  }

  /** The strip moves into the next tab, which shows from its beginning, however far the former one was scrolled. */
  private enterTab(): void {
    const focused = document.activeElement as HTMLElement | null;
    const enter = () => {
      // An element that moves loses the focus, and with it whoever works by keyboard their place.
      focused?.focus({ preventScroll: true });
      const above = getTop(this.strip().nativeElement) - getTop(this.host);
      if (above > 0) window.scrollBy(0, -above);
    };
    afterNextRender({ mixedReadWrite: enter }, { injector: this.injector });
  }
}

const getTop = (element: HTMLElement) => element.getBoundingClientRect().top;
const reflect = (component?: Type<unknown>) => component && reflectComponentType(component);
