import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  model,
  output,
  untracked,
} from '@angular/core';
import { DisabledState } from '@core/vocabulary/layout';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import type { TabId, TabItem } from '../tab-item';
import { TabItemComponent } from '../tab-item/tab-item.component';

/** More tabs than fit side by side: shows a page of them, between arrows that lead to the neighbouring tab. */
@Component({
  selector: 'ui-paginated-tabs',
  imports: [TabItemComponent, TranslatePipe],
  template: `
    <ui-tab-item
      class="max-w-14"
      isFirst
      hasBottomBorder
      [aria-label]="previousTab()?.label ?? '' | translate"
      [tab]="previousArrow()"
      (tabClick)="goToNeighbour(-1)"
    />
    @for (tab of shownTabs(); track tab.id) {
      <ui-tab-item
        hasBottomBorder
        isLabelShownOnMobile
        labelFontSize="text-xs sm:text-base"
        [isIconShownOnMobile]="false"
        [tab]="tab"
        [currentTabId]="currentTabId()"
        (tabClick)="select($event)"
      />
    }
    <ui-tab-item
      class="max-w-14"
      isLast
      hasBottomBorder
      [aria-label]="nextTab()?.label ?? '' | translate"
      [tab]="nextArrow()"
      (tabClick)="goToNeighbour(1)"
    />
  `,
  host: { class: 'flex w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginatedTabsComponent {
  readonly currentTabId = model.required<TabId>();
  readonly tabs = input.required<readonly TabItem[]>();
  /** The most tabs that are shown at once. */
  readonly pageSize = input(5);

  readonly selectTab = output<TabId>();

  private readonly currentIndex = computed(() =>
    this.tabs().findIndex(({ id }) => id === this.currentTabId()),
  );
  private readonly shownCount = computed(() => Math.min(this.pageSize(), this.tabs().length));
  /** From 0. Starts where the current tab is, as soon as there are tabs; from then on only the arrows turn pages. */
  private readonly currentPage = linkedSignal({
    source: () => this.shownCount() > 0,
    computation: hasTabs =>
      hasTabs ? untracked(() => Math.floor(Math.max(0, this.currentIndex()) / this.shownCount())) : 0,
  });

  protected readonly previousTab = computed(() => this.tabs()[this.currentIndex() - 1]);
  protected readonly nextTab = computed(() => this.tabs()[this.currentIndex() + 1]);
  protected readonly previousArrow = computed(() =>
    toArrow('previous', DsIconType.ARROW_CIRCLE_LEFT, !!this.previousTab()),
  );
  protected readonly nextArrow = computed(() =>
    toArrow('next', DsIconType.ARROW_CIRCLE_RIGHT, !!this.nextTab()),
  );

  /** The current page, moved as far as it takes to hold the current tab and to be full. */
  protected readonly shownTabs = computed(() => {
    const count = this.shownCount();
    const index = Math.max(0, this.currentIndex());
    const pageStart = this.currentPage() * count;
    const start = Math.min(Math.max(pageStart, index - count + 1), index, this.tabs().length - count);
    return this.tabs().slice(start, start + count);
  });

  protected select(id: TabId): void {
    this.currentTabId.set(id);
    this.selectTab.emit(id);
  }

  /** To the tab before or after the current one, and a page on when that is where the page ends. */
  protected goToNeighbour(step: -1 | 1): void {
    const index = this.currentIndex() + step;
    const tab = this.tabs()[index];
    if (!tab) return;
    const [page, count] = [this.currentPage(), this.shownCount()];
    const isBeyondPage = step === 1 ? index >= (page + 1) * count : index < page * count;
    if (isBeyondPage) this.currentPage.set(page + step);
    this.select(tab.id);
  }
}

function toArrow(id: string, icon: DsIconType, isEnabled: boolean): TabItem {
  return { id, label: '', icon, disabledState: isEnabled ? undefined : DisabledState.DISABLED };
}
