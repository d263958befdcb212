import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ServiceReturnService } from '@core/http/service-return.service';
import { injectEffects } from '@core/state/effects';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Stands where something could not be loaded, and asks for it again: at a tap, and by itself when the connection is
 * back. Nothing there never looks like this.
 */
@Component({
  selector: 'ui-load-error',
  imports: [DsButtonComponent, DsIconComponent, TranslatePipe],
  template: `
    <ds-icon
      [iconType]="Icon.EXCLAMATION_CIRCLE"
      [type]="Color.Amber"
      [size]="Size.Large"
      [clickable]="false"
    />
    <p class="text-qy-theme-fg-gray-dark text-center text-sm">{{ 'error.somethingWentWrong' | translate }}</p>
    <ds-button [disabled]="isLoading()" (handleClick)="refresh.emit()">
      {{ 'action.refresh' | translate }}
    </ds-button>
  `,
  host: { class: 'flex flex-col items-center gap-3 px-4 py-8', role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadErrorComponent {
  readonly isLoading = input(false);
  /** Off where another try costs people what they have typed. */
  readonly asksByItself = input(true);

  readonly refresh = output();

  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
  protected readonly Size = DsComponentSize;

  constructor() {
    injectEffects().register(inject(ServiceReturnService).serviceReturn$, () => {
      if (this.asksByItself() && !this.isLoading()) this.refresh.emit();
    });
  }
}
