import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { environment } from '@core/environment/environment';
import { MainMenuItemId } from '@core/environment/menu-item-id';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalculationButtonComponent } from '../calculation-button/calculation-button.component';

/** Phones have no room for the labels in every language. */
const minLabelWidth: number = Breakpoint.Phablet;

/** The actions at the end of both menu bars: those of this build, on the pages where they make sense. */
@Component({
  selector: 'ui-menu-actions',
  imports: [CalculationButtonComponent, DsButtonComponent, TranslatePipe],
  template: `
    @if (hasCalculation) {
      <ui-calculation-button
        [loading]="isCalculationInProgress()"
        [status]="calculationStatus() ?? Status.EMPTY"
        [windowWidth]="windowWidth() ?? 0"
        [lastSuccessfulCalculationDate]="lastSuccessfulCalculationDate()"
        (calculate)="calculate.emit()"
      />
      @if (hasDivider()) {
        <span class="bg-qy-border-inner h-5 w-px shrink-0"></span>
      }
    }
    @for (button of buttons(); track button.id) {
      <ds-button
        class="shrink-0"
        [id]="button.id"
        [type]="Type.Primary"
        [iconType]="button.icon"
        [aria-label]="isNarrow() ? (button.label | translate) : null"
        [horizontalPadding]="isNarrow() ? 8 : 24"
        [rawCssClasses]="isNarrow() ? 'w-10' : ''"
        (handleClick)="button.run()"
      >
        @if (!isNarrow()) {
          {{ button.label | translate }}
        }
      </ds-button>
    }
  `,
  host: { class: 'contents' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuActionsComponent {
  private readonly navigation = inject(NavigationService);
  private readonly listedIds = inject(environment).mainMenuItemIds;

  readonly isKorAdmin = input(false);
  readonly windowWidth = input<number>();
  readonly isCalculationInProgress = input(false);
  readonly lastSuccessfulCalculationDate = input<Date | null>();
  readonly calculationStatus = input<CalculationStatus | null>();
  readonly hasDivider = input(false);

  readonly calculate = output();
  readonly addMember = output();
  readonly addClient = output();

  protected readonly Status = CalculationStatus;
  protected readonly Type = DsComponentTypes;
  protected readonly hasCalculation = this.listedIds.includes(MainMenuItemId.Calculate);
  protected readonly isNarrow = computed(() => (this.windowWidth() ?? minLabelWidth) < minLabelWidth);
  protected readonly buttons = computed(() => {
    const [path = ''] = this.navigation.activeUrl().split(/[?#]/);
    return [
      {
        item: MainMenuItemId.AddIntegration,
        isOffered: true,
        id: 'app_menu_add',
        icon: DsIconType.PLUS,
        label: 'action.addIntegration',
        run: () => this.navigation.changeUrlEvent$.next({ url: NavigationRoutes.AddIntegration }),
      },
      {
        item: MainMenuItemId.AddMember,
        isOffered: path.includes(NavigationRoutes.Members) && this.isKorAdmin(),
        id: 'app_menu_add_member',
        icon: DsIconType.USER_ADD,
        label: 'action.addMember',
        run: () => this.addMember.emit(),
      },
      {
        item: MainMenuItemId.AddClient,
        isOffered: path.includes(NavigationRoutes.Clients),
        id: 'app_menu_add_client',
        icon: DsIconType.USER_ADD,
        label: 'action.addClient',
        run: () => this.addClient.emit(),
      },
    ].filter(({ item, isOffered }) => isOffered && this.listedIds.includes(item));
  });
}
