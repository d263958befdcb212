import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconCheckComponent } from '@design-system/icons/family/ds-icon-check.component';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '../../badges/badge/badge.component';
import { ModalBaseComponent } from '../modal-base.component';
import { SlideInOutYDirective } from '../slide-in-out.directive';

export interface ModalOption {
  /** Translation key. */
  label: string;
  value: unknown;
  icon?: DsIconType;
  /** Translation key; shown in the mode "two-line". */
  description?: string;
}

/** What the opener passes, and what comes back with the chosen value. */
export interface OptionsModalData {
  options?: readonly ModalOption[];
  /** Translation key. */
  title?: string;
  selectedOptionValue?: unknown;
  mode?: 'two-line';
}

/** A sheet at the bottom of the window to choose one of several options: the form that dropdowns take on phones. */
@Component({
  selector: 'ui-options-modal',
  imports: [
    BadgeComponent,
    DsIconButtonComponent,
    DsIconCheckComponent,
    DsIconComponent,
    MenuDirective,
    SlideInOutYDirective,
    TranslatePipe,
  ],
  templateUrl: './options-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionsModalComponent extends ModalBaseComponent<OptionsModalData, OptionsModalData> {
  protected readonly options = this.ref.data.options ?? [];
  protected readonly title = this.ref.data.title ?? '';

  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;

  protected choose({ value }: ModalOption): void {
    const { options, title } = this;
    this.submit({ ...this.ref.data, options, title, selectedOptionValue: value });
    this.close();
  }
}
