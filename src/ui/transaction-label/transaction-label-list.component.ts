import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { MobileTopPaddingDirective } from '@core/directives/mobile-top-padding.directive';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { containsText } from '@ui/filter/contains-text';
import { FilterSearchComponent } from '@ui/filter/search/filter-search.component';
import { TransactionLabelBadgeComponent } from './transaction-label-badge.component';

/** What an open label picker shows. It is created with each opening, so the search starts empty. */
@Component({
  selector: 'transaction-label-list',
  imports: [
    DsIconButtonComponent,
    FilterSearchComponent,
    MobileTopPaddingDirective,
    TransactionLabelBadgeComponent,
    TranslatePipe,
  ],
  template: `
    <div
      mobileTopPadding
      class="flex flex-col"
      [class]="isFullScreen() ? 'h-full' : 'border-qy-border-inner w-60 rounded-lg border'"
    >
      @if (isFullScreen()) {
        <div class="border-qy-border-outer flex shrink-0 items-center gap-2 border-b p-2">
          <ds-icon-button
            [aria-label]="'action.back' | translate"
            [icon]="Icon.ARROW_LEFT"
            (handleClick)="leave.emit()"
          />
          <h2 class="min-w-0 truncate text-base font-semibold">
            {{ 'transaction.modal.label' | translate }}
          </h2>
        </div>
      }
      @if (showSearch()) {
        <ui-filter-search
          class="shrink-0 p-2"
          [placeholder]="'action.search' | translate"
          [hasInitialFocus]="focusOnOpen()"
          (search)="search.set($event)"
        />
      }
      <ul
        class="overflow-y-auto overscroll-contain"
        [class]="isFullScreen() ? 'min-h-0 grow px-1 pb-6' : 'max-h-[300px] pb-1'"
      >
        @for (label of shownLabels(); track label.id) {
          <li>
            <button
              type="button"
              class="hover:bg-qy-app-background flex w-full cursor-pointer items-center px-3 -outline-offset-2"
              [class]="isFullScreen() ? 'h-12' : 'h-10'"
              (click)="choose.emit(label)"
            >
              <transaction-label-badge
                clickable
                [label]="label"
                [size]="isFullScreen() ? Size.Medium : Size.Small"
              />
            </button>
          </li>
        }
      </ul>
    </div>
  `,
  host: { class: 'contents' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLabelListComponent {
  private readonly translate = inject(TranslateService);

  readonly labels = input.required<readonly TransactionLabel[]>();
  readonly isFullScreen = input(false);
  readonly showSearch = input(true);
  readonly focusOnOpen = input(true);

  readonly choose = output<TransactionLabel>();
  readonly leave = output();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  protected readonly search = signal('');
  protected readonly shownLabels = computed(() =>
    this.labels().filter(({ translate }) =>
      containsText(this.translate.instant(translate) as string, this.search()),
    ),
  );
}
