import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import type { ImageInfo } from '@core/images/image-info';
import { IntegrationTypeIconPipe } from '@core/integrations/integration-type-icon.pipe';
import { IntegrationTypePipe } from '@core/integrations/integration-type.pipe';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconTemplateComponent } from '@design-system/icons/family/ds-icon-template.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentColor, DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { InfoTextComponent } from '@ui/announcement/info-text/info-text.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';

/** What somebody should know of an integration while adding it: one card for phones, a tall one beside a form. */
@Component({
  selector: 'ui-integration-add-info-card',
  imports: [
    BadgeComponent,
    DsAvatarComponent,
    DsCardComponent,
    DsIconComponent,
    DsIconTemplateComponent,
    DsLoadingSpinnerComponent,
    ExternalLinkComponent,
    InfoTextComponent,
    IntegrationTypeIconPipe,
    IntegrationTypePipe,
    NgTemplateOutlet,
    TooltipDirective,
  ],
  templateUrl: './integration-add-info-card.component.html',
  // The browser would show a plain title as a tooltip of its own.
  host: { class: 'block min-w-0', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddInfoCardComponent {
  /** Shown unchanged, like all texts but that of the link. */
  readonly title = input('');
  readonly image = input<ImageInfo | null>();
  readonly icon = input<DsIconType | null>();
  readonly integrationType = input<SharedIntegrationType | null>();
  readonly hintText = input('');
  readonly hintLink = input<string | null>();
  readonly linkText = input('addIntegration.openGuideLinkText');
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly loadingText = input('');
  readonly cardRawStyle = input('sm:min-h-[400px]');

  protected readonly Size = DsComponentSize;
  protected readonly Corner = DsComponentCorner;
  protected readonly Color = DsComponentColor;
}
