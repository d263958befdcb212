import type { Type } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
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
import { allIcons, firstIcons } from './first-icons';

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
  /** None while the icon is on its way; the host keeps its box free. */
  private readonly icon = computed(
    () => {
      const iconType = this.iconType();
      if (!iconType) return DsIconXComponent;
      const icons = firstIcons.has(iconType) ? firstIcons : allIcons();
      return icons && (icons.get(iconType) ?? DsIconXComponent);
    },
    // Every name gets an icon of its own, also where two of them lead to the X.
    { equal: () => false },
  );

  constructor() {
    super();
    effect(() => {
      const icon = this.icon();
      if (icon) untracked(() => this.setDynamicIconComponent(icon));
      else void import('./icon-registry').then(file => allIcons.set(file.iconRegistry));
    });
  }

  private setDynamicIconComponent(icon: Type<DsIconBase>): void {
    const anchor = this.anchor();
    anchor.clear();
    anchor.createComponent(icon, {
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
