/*
 * Shows the calculation button and a row of action buttons inside a menu bar. It keeps no facts of
 * its own: it reads them from the MenuBarForm that the surrounding bar provides, and without such
 * a provider it cannot be created. A button of the row needs two things, that the environment
 * lists its item and that the current page offers it. Adding an integration goes straight to the
 * navigation service, while the other wishes are emitted on the bar, where the bar's owner hears
 * them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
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
import { MenuBarForm } from '../menu-bar-form';

/** Phones have no room for the labels in every language. */
const minLabelWidth: number = Breakpoint.Phablet;

/** The actions at the end of both menu bars: those of this build, on the pages where they make sense. */
@Component({
  selector: 'ui-menu-actions',
  imports: [CalculationButtonComponent, DsButtonComponent, TranslatePipe],
  template: `
    @if (hasCalculation) {
      <ui-calculation-button
        [loading]="bar.isCalculationInProgress()"
        [status]="bar.calculationStatus() ?? Status.EMPTY"
        [windowWidth]="bar.windowWidth() ?? 0"
        [lastSuccessfulCalculationDate]="bar.lastSuccessfulCalculationDate()"
        (calculate)="bar.calculate.emit()"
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
  protected readonly bar = inject(MenuBarForm);

  readonly hasDivider = input(false);

  protected readonly Status = CalculationStatus;
  protected readonly Type = DsComponentTypes;
  /**
   * Read once at creation and not a signal, because the list belongs to the build.
   */
  protected readonly hasCalculation = this.listedIds.includes(MainMenuItemId.Calculate);
  /**
   * An unknown width counts as wide: the limit stands in for it and is not below itself, so the
   * labels show. The calculation button gets 0 in the same case and starts as an icon.
   */
  protected readonly isNarrow = computed(() => (this.bar.windowWidth() ?? minLabelWidth) < minLabelWidth);
  /**
   * Worked out anew when the address or the administrator flag changes. The order here is the
   * order on the page. The path is searched rather than compared, so pages below a listed one
   * offer its button too.
   */
  protected readonly buttons = computed(() => {
    // Cuts off query and fragment, so that '/dashboard?from=/members' is searched as '/dashboard'
    // and offers no new member.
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
        isOffered: path.includes(NavigationRoutes.Members) && this.bar.isKorAdmin(),
        id: 'app_menu_add_member',
        icon: DsIconType.USER_ADD,
        label: 'action.addMember',
        run: () => this.bar.addMember.emit(),
      },
      {
        item: MainMenuItemId.AddClient,
        isOffered: path.includes(NavigationRoutes.Clients),
        id: 'app_menu_add_client',
        icon: DsIconType.USER_ADD,
        label: 'action.addClient',
        // Unlike a new member, a new client does not require an administrator.
        run: () => this.bar.addClient.emit(),
      },
    ].filter(({ item, isOffered }) => isOffered && this.listedIds.includes(item));
  });
}
