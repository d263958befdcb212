import { ChangeDetectionStrategy, Component, contentChildren, effect, input } from '@angular/core';
import { merge, map } from 'rxjs';
import { AccordionGroupComponent } from './accordion-group.component';

export enum AccordionActionType {
  /** Each group opens and closes on its own. */
  Default = 'default',
  /** At most one group is open. */
  Radio = 'radio',
}

/** A list of groups that open and close by their headers. */
@Component({
  selector: 'ui-accordion',
  template: `<ng-content />`,
  host: { class: 'flex w-full flex-col' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionComponent {
  readonly actionType = input(AccordionActionType.Default);

  private readonly groups = contentChildren(AccordionGroupComponent);

  constructor() {
    effect(onCleanup => {
      const groups = this.groups();
      const clicks = merge(...groups.map(group => group.toggleEvent$.pipe(map(() => group)))).subscribe(
        clicked => this.toggle(clicked, groups),
      );
      onCleanup(() => clicks.unsubscribe());
    });
  }

  private toggle(clicked: AccordionGroupComponent, groups: readonly AccordionGroupComponent[]): void {
    if (this.actionType() === AccordionActionType.Radio) {
      groups.filter(group => group !== clicked).forEach(group => group.isOpen.set(false));
    }
    clicked.isOpen.update(isOpen => !isOpen);
  }
}
