import type { AfterContentChecked, ElementRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutType } from '@ui/vocabulary/callout-type';

const COLORS: Partial<Record<string, { background: string; icon: string }>> = {
  [CalloutType.Primary]: { background: 'bg-qy-theme-bg-blue-light', icon: 'text-qy-theme-fg-blue' },
  [CalloutType.Success]: { background: 'bg-qy-theme-bg-green-light', icon: 'text-qy-theme-fg-green' },
  [CalloutType.Error]: { background: 'bg-qy-theme-bg-red-light', icon: 'text-qy-theme-fg-red' },
  [CalloutType.Warning]: { background: 'bg-qy-theme-bg-amber-light', icon: 'text-qy-theme-fg-amber' },
};

/** A message in a coloured box. Its text is the label, which may hold markup, or what the caller projects. */
@Component({
  selector: 'ui-callout',
  imports: [DsIconComponent, TranslatePipe],
  template: `
    <div class="flex items-start gap-3 rounded-lg p-3" [class]="colors()?.background">
      @if (icon(); as icon) {
        <ds-icon
          [class]="colors()?.icon"
          [iconType]="icon"
          [type]="undefined"
          [size]="Size.Large"
          [clickable]="false"
        />
      }
      <div class="text-qy-theme-fg-black flex min-w-0 grow flex-col self-center text-sm break-words">
        @if (title(); as title) {
          <span class="font-semibold">{{ title }}</span>
        }
        <p>
          <span #content><ng-content /></span>
          @if (!hasElements() && label()) {
            <span [innerHTML]="label()"></span>
          }
        </p>
      </div>
      @if (postfixIcon(); as icon) {
        <button
          type="button"
          class="-m-2 flex shrink-0 cursor-pointer p-2"
          [attr.aria-label]="'snackbar.hide' | translate"
          (click)="postfixIconClick.emit()"
        >
          <ds-icon class="text-qy-theme-fg-black" [iconType]="icon" [type]="undefined" [size]="Size.Large" />
        </button>
      }
    </div>
  `,
  host: { class: 'block', '[attr.title]': 'null', '[attr.role]': 'type() === Type.Error ? "alert" : null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalloutComponent implements AfterContentChecked {
  readonly type = input<CalloutType>(CalloutType.Primary);
  readonly icon = input<DsIconType | null>();
  readonly title = input<string | null>();
  readonly label = input<string | null>();
  /** Callers close the box with it. */
  readonly postfixIcon = input<DsIconType | null>();

  readonly postfixIconClick = output();

  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  protected readonly Type = CalloutType;
  protected readonly Size = DsComponentSize;

  /** Elements of the caller take the place of the label, a plain text stands before it. */
  protected readonly hasElements = signal(false);
  protected readonly colors = computed(() => COLORS[this.type()]);

  ngAfterContentChecked(): void {
    this.hasElements.set(this.content().nativeElement.childElementCount > 0);
  }
}
