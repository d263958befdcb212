// Written by scripts/gallery.mjs from the files *.gallery.ts.
import type { Type } from '@angular/core';

export const SAMPLES: { name: string; load: () => Promise<Type<unknown>> }[] = [
  {
    name: 'filter-bar',
    load: () =>
      import('@dashboard/filter-bar/filter-bar.gallery').then(file => file.FilterBarGalleryComponent),
  },
  {
    name: 'holdings',
    load: () => import('@dashboard/holdings/holdings.gallery').then(file => file.HoldingsGalleryComponent),
  },
  {
    name: 'integrations',
    load: () =>
      import('@dashboard/integrations/integrations.gallery').then(file => file.IntegrationsGalleryComponent),
  },
  {
    name: 'integration-panels',
    load: () =>
      import('@dashboard/integrations/panels/integration-panels.gallery').then(
        file => file.IntegrationPanelsGalleryComponent,
      ),
  },
  {
    name: 'charts',
    load: () => import('@design-system/charts/charts.gallery').then(file => file.ChartsGalleryComponent),
  },
  {
    name: 'avatar',
    load: () =>
      import('@design-system/display/avatar/avatar.gallery').then(file => file.AvatarGalleryComponent),
  },
  {
    name: 'badge',
    load: () => import('@design-system/display/badge/badge.gallery').then(file => file.BadgeGalleryComponent),
  },
  {
    name: 'button',
    load: () => import('@design-system/display/button/button.gallery').then(file => file.ButtonGallery),
  },
  {
    name: 'card',
    load: () => import('@design-system/display/card/card.gallery').then(file => file.CardGalleryComponent),
  },
  {
    name: 'expansion-panel',
    load: () =>
      import('@design-system/display/expansion-panel/expansion-panel.gallery').then(
        file => file.ExpansionPanelGalleryComponent,
      ),
  },
  {
    name: 'flip-card',
    load: () =>
      import('@design-system/display/flip-card/flip-card.gallery').then(
        file => file.FlipCardGalleryComponent,
      ),
  },
  {
    name: 'logo',
    load: () => import('@design-system/display/logo/logo.gallery').then(file => file.LogoGalleryComponent),
  },
  {
    name: 'progress-bar',
    load: () =>
      import('@design-system/display/progress-bar/progress-bar.gallery').then(
        file => file.ProgressBarGalleryComponent,
      ),
  },
  {
    name: 'skeleton',
    load: () =>
      import('@design-system/display/skeleton/skeleton.gallery').then(file => file.SkeletonGalleryComponent),
  },
  {
    name: 'spinner',
    load: () =>
      import('@design-system/display/spinner/spinner.gallery').then(file => file.SpinnerGalleryComponent),
  },
  {
    name: 'steps',
    load: () => import('@design-system/display/steps/steps.gallery').then(file => file.StepsGalleryComponent),
  },
  {
    name: 'tab',
    load: () => import('@design-system/display/tab/tab.gallery').then(file => file.TabGalleryComponent),
  },
  {
    name: 'button-radio',
    load: () =>
      import('@design-system/forms/button-radio/button-radio.gallery').then(
        file => file.ButtonRadioGalleryComponent,
      ),
  },
  {
    name: 'checkbox',
    load: () =>
      import('@design-system/forms/checkbox/checkbox.gallery').then(file => file.CheckboxGalleryComponent),
  },
  {
    name: 'dropdown',
    load: () =>
      import('@design-system/forms/dropdown/dropdown.gallery').then(file => file.DropdownGalleryComponent),
  },
  {
    name: 'input',
    load: () => import('@design-system/forms/input/input.gallery').then(file => file.InputGalleryComponent),
  },
  {
    name: 'switch-toggle',
    load: () =>
      import('@design-system/forms/switch-toggle/switch-toggle.gallery').then(
        file => file.SwitchToggleGalleryComponent,
      ),
  },
  {
    name: 'icons',
    load: () => import('@design-system/icons/icons.gallery').then(file => file.IconsGalleryComponent),
  },
  {
    name: 'overlay',
    load: () =>
      import('@design-system/overlay/panel/overlay.gallery').then(file => file.OverlayGalleryComponent),
  },
  {
    name: 'tooltip',
    load: () =>
      import('@design-system/overlay/tooltip/tooltip.gallery').then(file => file.TooltipGalleryComponent),
  },
  {
    name: 'address',
    load: () => import('@integrations/address/address.gallery').then(file => file.AddressGalleryComponent),
  },
  {
    name: 'browser-wallet',
    load: () =>
      import('@integrations/browser-wallet/browser-wallet.gallery').then(
        file => file.BrowserWalletGalleryComponent,
      ),
  },
  {
    name: 'migration',
    load: () =>
      import('@integrations/migration/migration.gallery').then(file => file.MigrationGalleryComponent),
  },
  {
    name: 'related-chains',
    load: () =>
      import('@integrations/related-chains/related-chains.gallery').then(
        file => file.RelatedChainsGalleryComponent,
      ),
  },
  {
    name: 'integration-sync',
    load: () =>
      import('@integrations/sync/integration-sync.gallery').then(
        file => file.IntegrationSyncGalleryComponent,
      ),
  },
  {
    name: 'widgets',
    load: () =>
      import('@integrations/widgets/widgets.gallery').then(file => file.IntegrationWidgetsGalleryComponent),
  },
  {
    name: 'quick-optimizer',
    load: () =>
      import('@reporting/unrealized/quick-optimizer/quick-optimizer.gallery').then(
        file => file.QuickOptimizerGalleryComponent,
      ),
  },
  {
    name: 'unrealized-row',
    load: () =>
      import('@reporting/unrealized/rows/unrealized-row.gallery').then(
        file => file.UnrealizedRowGalleryComponent,
      ),
  },
  {
    name: 'tax-summary',
    load: () =>
      import('@reporting/unrealized/summary/tax-summary.gallery').then(
        file => file.TaxSummaryGalleryComponent,
      ),
  },
  {
    name: 'reporting-widgets',
    load: () =>
      import('@reporting/widgets/reporting-widgets.gallery').then(
        file => file.ReportingWidgetsGalleryComponent,
      ),
  },
  {
    name: 'cost-basis',
    load: () =>
      import('@transactions/cost-basis/cost-basis.gallery').then(file => file.CostBasisGalleryComponent),
  },
  {
    name: 'transaction-detail',
    load: () =>
      import('@transactions/detail/transaction-detail.gallery').then(
        file => file.TransactionDetailGalleryComponent,
      ),
  },
  {
    name: 'transaction-filter-bar',
    load: () =>
      import('@transactions/filter/transaction-filter-bar.gallery').then(
        file => file.TransactionFilterBarGalleryComponent,
      ),
  },
  {
    name: 'missing-value',
    load: () =>
      import('@transactions/issues/missing-value.gallery').then(file => file.MissingValueGalleryComponent),
  },
  {
    name: 'transaction-items',
    load: () =>
      import('@transactions/item/transaction-items.gallery').then(
        file => file.TransactionItemsGalleryComponent,
      ),
  },
  {
    name: 'ledger-row',
    load: () =>
      import('@transactions/ledger/ledger-row.gallery').then(file => file.LedgerRowGalleryComponent),
  },
  {
    name: 'transactions-page',
    load: () =>
      import('@transactions/page/transactions-page.gallery').then(
        file => file.TransactionsPageGalleryComponent,
      ),
  },
  {
    name: 'transaction-selection',
    load: () =>
      import('@transactions/selection/transaction-selection.gallery').then(
        file => file.TransactionSelectionGalleryComponent,
      ),
  },
  {
    name: 'transaction-values',
    load: () =>
      import('@transactions/values/transaction-values.gallery').then(
        file => file.TransactionValuesGalleryComponent,
      ),
  },
  {
    name: 'accordion',
    load: () => import('@ui/accordion/accordion.gallery').then(file => file.AccordionGalleryComponent),
  },
  {
    name: 'amounts',
    load: () => import('@ui/amounts/amounts.gallery').then(file => file.AmountsGalleryComponent),
  },
  {
    name: 'announcement',
    load: () =>
      import('@ui/announcement/announcement.gallery').then(file => file.AnnouncementGalleryComponent),
  },
  {
    name: 'badges',
    load: () => import('@ui/badges/badges.gallery').then(file => file.BadgesGalleryComponent),
  },
  {
    name: 'callout',
    load: () => import('@ui/badges/callout/callout.gallery').then(file => file.CalloutGalleryComponent),
  },
  {
    name: 'carousel',
    load: () => import('@ui/carousel/carousel.gallery').then(file => file.CarouselGalleryComponent),
  },
  { name: 'chart', load: () => import('@ui/chart/chart.gallery').then(file => file.ChartGalleryComponent) },
  {
    name: 'copyable',
    load: () => import('@ui/display/copyable/copyable.gallery').then(file => file.CopyableGalleryComponent),
  },
  {
    name: 'external-link',
    load: () =>
      import('@ui/display/external-link/external-link.gallery').then(
        file => file.ExternalLinkGalleryComponent,
      ),
  },
  {
    name: 'icons-list',
    load: () =>
      import('@ui/display/icons-list/icons-list.gallery').then(file => file.IconsListGalleryComponent),
  },
  {
    name: 'info-button',
    load: () =>
      import('@ui/display/info-button/info-button.gallery').then(file => file.InfoButtonGalleryComponent),
  },
  {
    name: 'password-strength',
    load: () =>
      import('@ui/display/password-strength/password-strength.gallery').then(
        file => file.PasswordStrengthGalleryComponent,
      ),
  },
  {
    name: 'filter',
    load: () => import('@ui/filter/filter.gallery').then(file => file.FilterGalleryComponent),
  },
  {
    name: 'filter-search',
    load: () =>
      import('@ui/filter/search/filter-search.gallery').then(file => file.FilterSearchGalleryComponent),
  },
  {
    name: 'typed-confirmation',
    load: () =>
      import('@ui/forms/typed-confirmation.gallery').then(file => file.TypedConfirmationGalleryComponent),
  },
  {
    name: 'integration-add-info-card',
    load: () =>
      import('@ui/integration-page/add-info-card/integration-add-info-card.gallery').then(
        file => file.IntegrationAddInfoCardGalleryComponent,
      ),
  },
  {
    name: 'integration-page',
    load: () =>
      import('@ui/integration-page/integration-page.gallery').then(
        file => file.IntegrationPageGalleryComponent,
      ),
  },
  {
    name: 'external-menu-bar',
    load: () =>
      import('@ui/layout/external-menu-bar/external-menu-bar.gallery').then(
        file => file.ExternalMenuBarGalleryComponent,
      ),
  },
  {
    name: 'nft-card',
    load: () => import('@ui/media/nft-card/nft-card.gallery').then(file => file.NftCardGalleryComponent),
  },
  {
    name: 'calculation-button',
    load: () =>
      import('@ui/menu/calculation-button/calculation-button.gallery').then(
        file => file.CalculationButtonGalleryComponent,
      ),
  },
  {
    name: 'menu-bar',
    load: () => import('@ui/menu/menu-bar/menu-bar.gallery').then(file => file.MenuBarGalleryComponent),
  },
  {
    name: 'dialogs',
    load: () => import('@ui/modal/dialogs.gallery').then(file => file.DialogsGalleryComponent),
  },
  { name: 'modal', load: () => import('@ui/modal/modal.gallery').then(file => file.ModalGalleryComponent) },
  {
    name: 'sidebar',
    load: () => import('@ui/modal/sidebar/sidebar.gallery').then(file => file.SidebarGalleryComponent),
  },
  { name: 'pages', load: () => import('@ui/pages/pages.gallery').then(file => file.PagesGalleryComponent) },
  {
    name: 'pickers',
    load: () => import('@ui/pickers/pickers.gallery').then(file => file.PickersGalleryComponent),
  },
  {
    name: 'pull-to-refresh',
    load: () =>
      import('@ui/pull-to-refresh/pull-to-refresh.gallery').then(file => file.PullToRefreshGalleryComponent),
  },
  {
    name: 'asset-mapper',
    load: () =>
      import('@ui/selection/asset-mapper/asset-mapper.gallery').then(
        file => file.AssetMapperGalleryComponent,
      ),
  },
  {
    name: 'asset-search',
    load: () =>
      import('@ui/selection/asset-search/asset-search.gallery').then(
        file => file.AssetSearchGalleryComponent,
      ),
  },
  {
    name: 'dropdown-with-modal',
    load: () =>
      import('@ui/selection/dropdown-with-modal/dropdown-with-modal.gallery').then(
        file => file.DropdownWithModalGalleryComponent,
      ),
  },
  {
    name: 'integration-picker',
    load: () =>
      import('@ui/selection/integration-picker/integration-picker.gallery').then(
        file => file.IntegrationPickerGalleryComponent,
      ),
  },
  {
    name: 'remote-autocomplete',
    load: () =>
      import('@ui/selection/remote-autocomplete/remote-autocomplete.gallery').then(
        file => file.RemoteAutocompleteGalleryComponent,
      ),
  },
  {
    name: 'searchable-dropdown',
    load: () =>
      import('@ui/selection/searchable-dropdown/searchable-dropdown.gallery').then(
        file => file.SearchableDropdownGalleryComponent,
      ),
  },
  {
    name: 'snackbar',
    load: () => import('@ui/snackbar/snackbar.gallery').then(file => file.SnackbarGalleryComponent),
  },
  {
    name: 'table-item-tabs',
    load: () =>
      import('@ui/table/item-tabs/table-item-tabs.gallery').then(file => file.TableItemTabsGalleryComponent),
  },
  {
    name: 'load-error',
    load: () =>
      import('@ui/table/load-error/load-error.gallery').then(file => file.LoadErrorGalleryComponent),
  },
  {
    name: 'more-actions-menu',
    load: () =>
      import('@ui/table/more-actions-menu/more-actions-menu.gallery').then(
        file => file.MoreActionsMenuGalleryComponent,
      ),
  },
  {
    name: 'pagination',
    load: () =>
      import('@ui/table/pagination/pagination.gallery').then(file => file.PaginationGalleryComponent),
  },
  {
    name: 'row-blocks',
    load: () =>
      import('@ui/table/row-blocks/row-blocks.gallery').then(file => file.RowBlocksGalleryComponent),
  },
  {
    name: 'row-header',
    load: () =>
      import('@ui/table/row-header/row-header.gallery').then(file => file.RowHeaderGalleryComponent),
  },
  {
    name: 'row-menu',
    load: () => import('@ui/table/row-menu/row-menu.gallery').then(file => file.RowMenuGalleryComponent),
  },
  {
    name: 'sort-header',
    load: () =>
      import('@ui/table/sort-header/sort-header.gallery').then(file => file.SortHeaderGalleryComponent),
  },
  {
    name: 'table',
    load: () => import('@ui/table/table/table.gallery').then(file => file.TableGalleryComponent),
  },
  { name: 'tabs', load: () => import('@ui/tabs/tabs.gallery').then(file => file.TabsGalleryComponent) },
  {
    name: 'label-picker',
    load: () =>
      import('@ui/transaction-label/label-picker.gallery').then(file => file.LabelPickerGalleryComponent),
  },
  {
    name: 'upload',
    load: () => import('@ui/upload/upload.gallery').then(file => file.UploadGalleryComponent),
  },
  {
    name: 'user-widgets',
    load: () =>
      import('@ui/user-widgets/user-widgets.gallery').then(file => file.UserWidgetsGalleryComponent),
  },
  {
    name: 'advisor-settings',
    load: () =>
      import('@user/advisor/advisor-settings.gallery').then(file => file.AdvisorSettingsGalleryComponent),
  },
  {
    name: 'account-panels',
    load: () =>
      import('@user/dialogs/account-panels.gallery').then(file => file.AccountPanelsGalleryComponent),
  },
];
