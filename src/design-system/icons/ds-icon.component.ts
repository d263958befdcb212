import {
  ChangeDetectionStrategy,
  Component,
  effect,
  input,
  inputBinding,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
import { DsIconXComponent } from './family/ds-icon-x.component';
import { iconRegistry } from './icon-registry';

/** Shows the icon that a value names: the way to icons that come from data. */
@Component({
  selector: 'ds-icon',
  template: '<ng-container #anchor />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconComponent extends DsIconBase {
  /** Names without a drawing, and texts from the server that are no name, show the X. */
  readonly iconType = input<DsIconType | null | undefined>(DsIconType.X);

  private readonly anchor = viewChild.required('anchor', { read: ViewContainerRef });

  constructor() {
    super();
    effect(() => {
      const iconType = this.iconType();
      untracked(() => this.setDynamicIconComponent(iconType));
    });
  }

  private setDynamicIconComponent(iconType: DsIconType | null | undefined): void {
    const anchor = this.anchor();
    anchor.clear();
    anchor.createComponent((iconType && iconRegistry.get(iconType)) ?? DsIconXComponent, {
      bindings: [
        inputBinding('type', this.type),
        inputBinding('size', this.size),
        inputBinding('clickable', this.clickable),
        inputBinding('disabled', this.disabled),
        inputBinding('disabledCursor', this.disabledCursor),
      ],
    });
  }
}
