import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TooltipLoaderService } from '@design-system/overlay/tooltip/tooltip-loader.service';

/** What does something of its own when it is clicked. */
const CONTROLS = 'a, button, input, textarea, select, label, [role="button"], [role="link"]';

/**
 * The part of a row or card that opens and closes its details. A click anywhere in it counts, unless it was for one of
 * its own controls; keyboards and screen readers find one real button, which lies behind the content.
 */
@Component({
  selector: 'ui-row-header',
  template: `
    @if (clickable()) {
      <button
        #toggle
        type="button"
        class="absolute inset-0 -z-1 cursor-pointer rounded-[inherit] -outline-offset-2"
        [attr.aria-label]="label() || null"
        [attr.aria-labelledby]="label() ? null : (labelledBy() ?? contentId)"
        [attr.aria-expanded]="open()"
      ></button>
    }
    <div class="contents" [id]="contentId"><ng-content /></div>
  `,
  host: {
    class: 'relative isolate block',
    '[class.cursor-pointer]': 'clickable()',
    '(click)': 'handleClick($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowHeaderComponent {
  private readonly tooltips = inject(TooltipLoaderService);

  readonly open = input(false, { transform: booleanAttribute });
  readonly clickable = input(true, { transform: booleanAttribute });
  /** Names the button; without it the whole content does. */
  readonly label = input<string | null>();
  /** The ids of the parts that name it, where the content has controls with names of their own. */
  readonly labelledBy = input<string>();

  readonly toggleRow = output();

  private readonly toggle = viewChild<string, ElementRef<HTMLElement>>('toggle', { read: ElementRef });

  protected readonly contentId = `row-header-${++lastId}`;

  protected handleClick({ target }: Event): void {
    const control = target instanceof Element ? target.closest(CONTROLS) : null;
    const isForControl = control && control !== this.toggle()?.nativeElement && this.holds(control);
    if (!this.clickable() || isForControl) return;
    // That of a long name would cover the details.
    this.tooltips.change(service => service.removeTooltip());
    this.toggleRow.emit();
  }

  /** A control around the whole row is none of the row's own. */
  private holds(control: Element): boolean {
    return !!this.toggle()?.nativeElement.parentElement?.contains(control);
  }
}

let lastId = 0;
