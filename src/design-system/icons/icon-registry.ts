// Written by scripts/icons.mjs from icons.json: change the table there.
import type { Type } from '@angular/core';
import type { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
import { DsIconAcademicCapComponent } from './family/ds-icon-academic-cap.component';
import { DsIconAddComponent } from './family/ds-icon-add.component';
import { DsIconAgentXComponent } from './family/ds-icon-agent-x.component';
import { DsIconAlertFillComponent } from './family/ds-icon-alert-fill.component';
import { DsIconAppleComponent } from './family/ds-icon-apple.component';
import { DsIconArrowDownComponent } from './family/ds-icon-arrow-down.component';
import { DsIconArrowDownSmallComponent } from './family/ds-icon-arrow-down-small.component';
import { DsIconArrowDownNarrowComponent } from './family/ds-icon-arrow-down-narrow.component';
import { DsIconArrowRightComponent } from './family/ds-icon-arrow-right.component';
import { DsIconArrowRightFillComponent } from './family/ds-icon-arrow-right-fill.component';
import { DsIconArrowLeftComponent } from './family/ds-icon-arrow-left.component';
import { DsIconArrowLeftRightComponent } from './family/ds-icon-arrow-left-right.component';
import { DsIconArrowCircleLeftComponent } from './family/ds-icon-arrow-circle-left.component';
import { DsIconArrowCircleRightComponent } from './family/ds-icon-arrow-circle-right.component';
import { DsIconArrowUpSmallComponent } from './family/ds-icon-arrow-up-small.component';
import { DsIconArrowsExpandComponent } from './family/ds-icon-arrows-expand.component';
import { DsIconAverageComponent } from './family/ds-icon-average.component';
import { DsIconBanComponent } from './family/ds-icon-ban.component';
import { DsIconBookmarkComponent } from './family/ds-icon-bookmark.component';
import { DsIconBellComponent } from './family/ds-icon-bell.component';
import { DsIconQuilloryComponent } from './family/ds-icon-quillory.component';
import { DsIconBeakerComponent } from './family/ds-icon-beaker.component';
import { DsIconBriefcaseComponent } from './family/ds-icon-briefcase.component';
import { DsIconCalculatorComponent } from './family/ds-icon-calculator.component';
import { DsIconCalendarComponent } from './family/ds-icon-calendar.component';
import { DsIconCashComponent } from './family/ds-icon-cash.component';
import { DsIconChartBarComponent } from './family/ds-icon-chart-bar.component';
import { DsIconChatComponent } from './family/ds-icon-chat.component';
import { DsIconCheckComponent } from './family/ds-icon-check.component';
import { DsIconCheckCircleComponent } from './family/ds-icon-check-circle.component';
import { DsIconChevronDoubleLeftComponent } from './family/ds-icon-chevron-double-left.component';
import { DsIconChevronDoubleRightComponent } from './family/ds-icon-chevron-double-right.component';
import { DsIconChevronDownComponent } from './family/ds-icon-chevron-down.component';
import { DsIconChevronLeftComponent } from './family/ds-icon-chevron-left.component';
import { DsIconChevronRightComponent } from './family/ds-icon-chevron-right.component';
import { DsIconChevronUpComponent } from './family/ds-icon-chevron-up.component';
import { DsIconChipComponent } from './family/ds-icon-chip.component';
import { DsIconClipboardComponent } from './family/ds-icon-clipboard.component';
import { DsIconClipboardCheckComponent } from './family/ds-icon-clipboard-check.component';
import { DsIconClockComponent } from './family/ds-icon-clock.component';
import { DsIconCloudUploadComponent } from './family/ds-icon-cloud-upload.component';
import { DsIconCogComponent } from './family/ds-icon-cog.component';
import { DsIconCollectionComponent } from './family/ds-icon-collection.component';
import { DsIconCommentComponent } from './family/ds-icon-comment.component';
import { DsIconCoinbaseComponent } from './family/ds-icon-coinbase.component';
import { DsIconCubeComponent } from './family/ds-icon-cube.component';
import { DsIconCursorClickComponent } from './family/ds-icon-cursor-click.component';
import { DsIconDatabaseComponent } from './family/ds-icon-database.component';
import { DsIconDiscordComponent } from './family/ds-icon-discord.component';
import { DsIconDocumentAddComponent } from './family/ds-icon-document-add.component';
import { DsIconDocumentDownloadComponent } from './family/ds-icon-document-download.component';
import { DsIconDocumentReportComponent } from './family/ds-icon-document-report.component';
import { DsIconDocumentTextComponent } from './family/ds-icon-document-text.component';
import { DsIconDotsHorizontalComponent } from './family/ds-icon-dots-horizontal.component';
import { DsIconDotsVerticalComponent } from './family/ds-icon-dots-vertical.component';
import { DsIconDownloadComponent } from './family/ds-icon-download.component';
import { DsIconDuplicateComponent } from './family/ds-icon-duplicate.component';
import { DsIconExclamationComponent } from './family/ds-icon-exclamation.component';
import { DsIconExclamationTriangleComponent } from './family/ds-icon-exclamation-triangle.component';
import { DsIconExclamationCircleComponent } from './family/ds-icon-exclamation-circle.component';
import { DsIconExternalLinkComponent } from './family/ds-icon-external-link.component';
import { DsIconEyeComponent } from './family/ds-icon-eye.component';
import { DsIconEyeOffComponent } from './family/ds-icon-eye-off.component';
import { DsIconFireComponent } from './family/ds-icon-fire.component';
import { DsIconFlagComponent } from './family/ds-icon-flag.component';
import { DsIconFolderComponent } from './family/ds-icon-folder.component';
import { DsIconFolderAddComponent } from './family/ds-icon-folder-add.component';
import { DsIconFolderOpenComponent } from './family/ds-icon-folder-open.component';
import { DsIconGasComponent } from './family/ds-icon-gas.component';
import { DsIconGiftComponent } from './family/ds-icon-gift.component';
import { DsIconGlobeComponent } from './family/ds-icon-globe.component';
import { DsIconGoogleComponent } from './family/ds-icon-google.component';
import { DsIconGroupComponent } from './family/ds-icon-group.component';
import { DsIconHomeComponent } from './family/ds-icon-home.component';
import { DsIconInboxComponent } from './family/ds-icon-inbox.component';
import { DsIconInformationCircleComponent } from './family/ds-icon-information-circle.component';
import { DsIconLaptopWithPersonAndSpeechBubbleComponent } from './family/ds-icon-laptop-with-person-and-speech-bubble.component';
import { DsIconLibraryComponent } from './family/ds-icon-library.component';
import { DsIconLightBulbComponent } from './family/ds-icon-light-bulb.component';
import { DsIconLightningBoltComponent } from './family/ds-icon-lightning-bolt.component';
import { DsIconLinkComponent } from './family/ds-icon-link.component';
import { DsIconListComponent } from './family/ds-icon-list.component';
import { DsIconLockFillComponent } from './family/ds-icon-lock-fill.component';
import { DsIconLogoutComponent } from './family/ds-icon-logout.component';
import { DsIconMinusComponent } from './family/ds-icon-minus.component';
import { DsIconMinusSmComponent } from './family/ds-icon-minus-sm.component';
import { DsIconMinusCircleComponent } from './family/ds-icon-minus-circle.component';
import { DsIconMoreComponent } from './family/ds-icon-more.component';
import { DsIconNewspaperComponent } from './family/ds-icon-newspaper.component';
import { DsIconPaperclipComponent } from './family/ds-icon-paperclip.component';
import { DsIconPauseComponent } from './family/ds-icon-pause.component';
import { DsIconPencilComponent } from './family/ds-icon-pencil.component';
import { DsIconPhotographComponent } from './family/ds-icon-photograph.component';
import { DsIconPlusComponent } from './family/ds-icon-plus.component';
import { DsIconPlusCircleComponent } from './family/ds-icon-plus-circle.component';
import { DsIconPresentationChartLineComponent } from './family/ds-icon-presentation-chart-line.component';
import { DsIconQrcodeComponent } from './family/ds-icon-qrcode.component';
import { DsIconReceiptPercentComponent } from './family/ds-icon-receipt-percent.component';
import { DsIconRefreshComponent } from './family/ds-icon-refresh.component';
import { DsIconRepairComponent } from './family/ds-icon-repair.component';
import { DsIconReplyComponent } from './family/ds-icon-reply.component';
import { DsIconScissorsComponent } from './family/ds-icon-scissors.component';
import { DsIconSearchComponent } from './family/ds-icon-search.component';
import { DsIconServerComponent } from './family/ds-icon-server.component';
import { DsIconShareComponent } from './family/ds-icon-share.component';
import { DsIconShieldCheckComponent } from './family/ds-icon-shield-check.component';
import { DsIconSortAscendingComponent } from './family/ds-icon-sort-ascending.component';
import { DsIconSortDescendingComponent } from './family/ds-icon-sort-descending.component';
import { DsIconSparklesComponent } from './family/ds-icon-sparkles.component';
import { DsIconStarComponent } from './family/ds-icon-star.component';
import { DsIconSwatchComponent } from './family/ds-icon-swatch.component';
import { DsIconSwitchHorizontalComponent } from './family/ds-icon-switch-horizontal.component';
import { DsIconSwitchVerticalComponent } from './family/ds-icon-switch-vertical.component';
import { DsIconSyncedComponent } from './family/ds-icon-synced.component';
import { DsIconPieChartComponent } from './family/ds-icon-pie-chart.component';
import { DsIconTaxReportComponent } from './family/ds-icon-tax-report.component';
import { DsIconTemplateComponent } from './family/ds-icon-template.component';
import { DsIconTextComponent } from './family/ds-icon-text.component';
import { DsIconThumbUpComponent } from './family/ds-icon-thumb-up.component';
import { DsIconTrashComponent } from './family/ds-icon-trash.component';
import { DsIconTrophyComponent } from './family/ds-icon-trophy.component';
import { DsIconUturnComponent } from './family/ds-icon-uturn.component';
import { DsIconUserAddComponent } from './family/ds-icon-user-add.component';
import { DsIconUserCircleComponent } from './family/ds-icon-user-circle.component';
import { DsIconWalletComponent } from './family/ds-icon-wallet.component';
import { DsIconXComponent } from './family/ds-icon-x.component';
import { DsIconXCircleComponent } from './family/ds-icon-x-circle.component';

/** The component of each icon. `ds-icon` loads this file for an icon that the start leaves out. */
export const iconRegistry: ReadonlyMap<DsIconType, Type<DsIconBase>> = new Map<DsIconType, Type<DsIconBase>>([
  [DsIconType.ACADEMIC_CAP, DsIconAcademicCapComponent],
  [DsIconType.ADD, DsIconAddComponent],
  [DsIconType.AGENT_X, DsIconAgentXComponent],
  [DsIconType.ALERT_FILL, DsIconAlertFillComponent],
  [DsIconType.APPLE, DsIconAppleComponent],
  [DsIconType.ARROW_DOWN, DsIconArrowDownComponent],
  [DsIconType.ARROW_DOWN_SMALL, DsIconArrowDownSmallComponent],
  [DsIconType.ARROW_DOWN_NARROW, DsIconArrowDownNarrowComponent],
  [DsIconType.ARROW_RIGHT, DsIconArrowRightComponent],
  [DsIconType.ARROW_RIGHT_FILL, DsIconArrowRightFillComponent],
  [DsIconType.ARROW_LEFT, DsIconArrowLeftComponent],
  [DsIconType.ARROW_LEFT_RIGHT, DsIconArrowLeftRightComponent],
  [DsIconType.ARROW_CIRCLE_LEFT, DsIconArrowCircleLeftComponent],
  [DsIconType.ARROW_CIRCLE_RIGHT, DsIconArrowCircleRightComponent],
  [DsIconType.ARROW_UP_SMALL, DsIconArrowUpSmallComponent],
  [DsIconType.ARROWS_EXPAND, DsIconArrowsExpandComponent],
  [DsIconType.AVERAGE, DsIconAverageComponent],
  [DsIconType.BAN, DsIconBanComponent],
  [DsIconType.BOOKMARK, DsIconBookmarkComponent],
  [DsIconType.BELL, DsIconBellComponent],
  [DsIconType.QUILLORY, DsIconQuilloryComponent],
  [DsIconType.BEAKER, DsIconBeakerComponent],
  [DsIconType.BRIEFCASE, DsIconBriefcaseComponent],
  [DsIconType.CALCULATOR, DsIconCalculatorComponent],
  [DsIconType.CALENDAR, DsIconCalendarComponent],
  [DsIconType.CASH, DsIconCashComponent],
  [DsIconType.CHART_BAR, DsIconChartBarComponent],
  [DsIconType.CHAT, DsIconChatComponent],
  [DsIconType.CHECK, DsIconCheckComponent],
  [DsIconType.CHECK_CIRCLE, DsIconCheckCircleComponent],
  [DsIconType.CHEVRON_DOUBLE_LEFT, DsIconChevronDoubleLeftComponent],
  [DsIconType.CHEVRON_DOUBLE_RIGHT, DsIconChevronDoubleRightComponent],
  [DsIconType.CHEVRON_DOWN, DsIconChevronDownComponent],
  [DsIconType.CHEVRON_LEFT, DsIconChevronLeftComponent],
  [DsIconType.CHEVRON_RIGHT, DsIconChevronRightComponent],
  [DsIconType.CHEVRON_UP, DsIconChevronUpComponent],
  [DsIconType.CHIP, DsIconChipComponent],
  [DsIconType.CLIPBOARD, DsIconClipboardComponent],
  [DsIconType.CLIPBOARD_CHECK, DsIconClipboardCheckComponent],
  [DsIconType.CLOCK, DsIconClockComponent],
  [DsIconType.CLOUD_UPLOAD, DsIconCloudUploadComponent],
  [DsIconType.COG, DsIconCogComponent],
  [DsIconType.COLLECTION, DsIconCollectionComponent],
  [DsIconType.COMMENT, DsIconCommentComponent],
  [DsIconType.COINBASE, DsIconCoinbaseComponent],
  [DsIconType.CUBE, DsIconCubeComponent],
  [DsIconType.CURSOR_CLICK, DsIconCursorClickComponent],
  [DsIconType.DATABASE, DsIconDatabaseComponent],
  [DsIconType.DISCORD, DsIconDiscordComponent],
  [DsIconType.DOCUMENT_ADD, DsIconDocumentAddComponent],
  [DsIconType.DOCUMENT_DOWNLOAD, DsIconDocumentDownloadComponent],
  [DsIconType.DOCUMENT_REPORT, DsIconDocumentReportComponent],
  [DsIconType.DOCUMENT_TEXT, DsIconDocumentTextComponent],
  [DsIconType.DOTS_HORIZONTAL, DsIconDotsHorizontalComponent],
  [DsIconType.DOTS_VERTICAL, DsIconDotsVerticalComponent],
  [DsIconType.DOWNLOAD, DsIconDownloadComponent],
  [DsIconType.DUPLICATE, DsIconDuplicateComponent],
  [DsIconType.EXCLAMATION, DsIconExclamationComponent],
  [DsIconType.EXCLAMATION_TRIANGLE, DsIconExclamationTriangleComponent],
  [DsIconType.EXCLAMATION_CIRCLE, DsIconExclamationCircleComponent],
  [DsIconType.EXTERNAL_LINK, DsIconExternalLinkComponent],
  [DsIconType.EYE, DsIconEyeComponent],
  [DsIconType.EYE_OFF, DsIconEyeOffComponent],
  [DsIconType.FIRE, DsIconFireComponent],
  [DsIconType.FLAG, DsIconFlagComponent],
  [DsIconType.FOLDER, DsIconFolderComponent],
  [DsIconType.FOLDER_ADD, DsIconFolderAddComponent],
  [DsIconType.FOLDER_OPEN, DsIconFolderOpenComponent],
  [DsIconType.GAS, DsIconGasComponent],
  [DsIconType.GIFT, DsIconGiftComponent],
  [DsIconType.GLOBE, DsIconGlobeComponent],
  [DsIconType.GOOGLE, DsIconGoogleComponent],
  [DsIconType.GROUP, DsIconGroupComponent],
  [DsIconType.HOME, DsIconHomeComponent],
  [DsIconType.INBOX, DsIconInboxComponent],
  [DsIconType.INFORMATION_CIRCLE, DsIconInformationCircleComponent],
  [DsIconType.LAPTOP_WITH_PERSON_AND_SPEECH_BUBBLE, DsIconLaptopWithPersonAndSpeechBubbleComponent],
  [DsIconType.LIBRARY, DsIconLibraryComponent],
  [DsIconType.LIGHT_BULB, DsIconLightBulbComponent],
  [DsIconType.LIGHTNING_BOLT, DsIconLightningBoltComponent],
  [DsIconType.LINK, DsIconLinkComponent],
  [DsIconType.LIST, DsIconListComponent],
  [DsIconType.LOCK_FILL, DsIconLockFillComponent],
  [DsIconType.LOGOUT, DsIconLogoutComponent],
  [DsIconType.MINUS, DsIconMinusComponent],
  [DsIconType.MINUS_SM, DsIconMinusSmComponent],
  [DsIconType.MINUS_CIRCLE, DsIconMinusCircleComponent],
  [DsIconType.MORE, DsIconMoreComponent],
  [DsIconType.NEWSPAPER, DsIconNewspaperComponent],
  [DsIconType.PAPERCLIP, DsIconPaperclipComponent],
  [DsIconType.PAUSE, DsIconPauseComponent],
  [DsIconType.PENCIL, DsIconPencilComponent],
  [DsIconType.PHOTOGRAPH, DsIconPhotographComponent],
  [DsIconType.PLUS, DsIconPlusComponent],
  [DsIconType.PLUS_CIRCLE, DsIconPlusCircleComponent],
  [DsIconType.PRESENTATIONAL_CHART_LINE, DsIconPresentationChartLineComponent],
  [DsIconType.QRCODE, DsIconQrcodeComponent],
  [DsIconType.RECEIPT_PERCENT, DsIconReceiptPercentComponent],
  [DsIconType.REFRESH, DsIconRefreshComponent],
  [DsIconType.REPAIR, DsIconRepairComponent],
  [DsIconType.REPLY, DsIconReplyComponent],
  [DsIconType.SCISSORS, DsIconScissorsComponent],
  [DsIconType.SEARCH, DsIconSearchComponent],
  [DsIconType.SERVER, DsIconServerComponent],
  [DsIconType.SHARE, DsIconShareComponent],
  [DsIconType.SHIELD_CHECK, DsIconShieldCheckComponent],
  [DsIconType.SORT_ASCENDING, DsIconSortAscendingComponent],
  [DsIconType.SORT_DESCENDING, DsIconSortDescendingComponent],
  [DsIconType.SPARKLES, DsIconSparklesComponent],
  [DsIconType.STAR, DsIconStarComponent],
  [DsIconType.SWATCH, DsIconSwatchComponent],
  [DsIconType.SWITCH_HORIZONTAL, DsIconSwitchHorizontalComponent],
  [DsIconType.SWITCH_VERTICAL, DsIconSwitchVerticalComponent],
  [DsIconType.SYNCED, DsIconSyncedComponent],
  [DsIconType.PIE_CHART, DsIconPieChartComponent],
  [DsIconType.TAX_REPORT, DsIconTaxReportComponent],
  [DsIconType.TEMPLATE, DsIconTemplateComponent],
  [DsIconType.TEXT, DsIconTextComponent],
  [DsIconType.THUMB_UP, DsIconThumbUpComponent],
  [DsIconType.TRASH, DsIconTrashComponent],
  [DsIconType.TROPHY, DsIconTrophyComponent],
  [DsIconType.UTURN, DsIconUturnComponent],
  [DsIconType.USER_ADD, DsIconUserAddComponent],
  [DsIconType.USER_CIRCLE, DsIconUserCircleComponent],
  [DsIconType.WALLET, DsIconWalletComponent],
  [DsIconType.X, DsIconXComponent],
  [DsIconType.X_CIRCLE, DsIconXCircleComponent],
]);
