import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { Subject } from 'rxjs';

let groupCount = 0;

/**
 * One part of an accordion: a header that opens and closes the body, and a teaser that always shows. It only reports
 * the clicks; the accordion around it, or its owner where there is none, opens and closes it.
 */
@Component({
  selector: 'ui-accordion-group',
  imports: [DsIconComponent],
  template: `
    <div [class]="backgroundCssClass()">
      <div
        role="presentation"
        class="flex cursor-pointer items-center gap-2 select-none"
        [class]="padding() ? 'px-4 py-3' : 'py-1'"
        (click)="toggle()"
      >
        <!-- The one control for keyboards and screen readers; its click reaches the row. -->
        <button
          type="button"
          class="flex cursor-pointer rounded"
          [attr.aria-expanded]="isOpen()"
          [attr.aria-label]="label()"
          [attr.aria-labelledby]="label() ? null : titleId"
        >
          <ds-icon
            [iconType]="isOpen() ? Icon.CHEVRON_DOWN : Icon.CHEVRON_RIGHT"
            [size]="Size.SmallMedium"
            [type]="undefined"
          />
        </button>
        <div class="min-w-0 grow" [id]="titleId"><ng-content select="[title]" /></div>
      </div>
      @if (showDivider() || (showBorder() && isOpen())) {
        <hr class="border-qy-border-outer" />
      }
      <ng-content select="[teaser]" />
      @if (isOpen()) {
        <ng-content select="[body]" />
      }
    </div>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionGroupComponent {
  readonly isOpen = model(false);
  /** Names what opens, where the header says something else. */
  readonly label = input<string | null>(null);
  readonly backgroundCssClass = input('bg-qy-card-background');
  /** Room around the header. */
  readonly padding = input(true);
  /** A line under the header while the group is open. */
  readonly showBorder = input(true);
  /** The same line whether open or not. */
  readonly showDivider = input(false);

  readonly toggleAccordion = output();
  /** The same clicks for the accordion around the group. */
  readonly toggleEvent$ = new Subject<void>();

  protected readonly titleId = `ui-accordion-title-${++groupCount}`;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  protected toggle(): void {
    this.toggleAccordion.emit();
    this.toggleEvent$.next();
  }
}
