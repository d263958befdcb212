import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  computed,
  contentChild,
  input,
  signal,
} from '@angular/core';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconEyeOffComponent } from '@design-system/icons/family/ds-icon-eye-off.component';
import { DsComponentCorner, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { injectRowLayout } from './row-layout';

/**
 * The card below a list that opens on what the user has hidden from it. The rows are a template, made when the card
 * opens; what else is projected stands behind the heading.
 *
 *     <dashboard-hidden-card [heading]="…"><ng-template> … </ng-template></dashboard-hidden-card>
 */
@Component({
  selector: 'dashboard-hidden-card',
  imports: [
    DsAvatarComponent,
    DsCardComponent,
    DsCardHeaderComponent,
    DsIconEyeOffComponent,
    NgTemplateOutlet,
    RowHeaderComponent,
  ],
  template: `
    <ds-card rawCssClasses="overflow-clip" [corners]="Corner.RoundedXl">
      <ui-row-header [label]="heading()" [open]="showDetail()" (toggleRow)="showDetail.set(!showDetail())">
        <ds-card-header paddingClass="px-4 py-3" [hasBorder]="showDetail()">
          <span class="flex items-center gap-3 font-medium">
            <ds-avatar [type]="Type.Secondary" [corners]="Corner.Circle" [size]="avatarSize()">
              <ds-icon-eye-off [type]="Type.Secondary" />
            </ds-avatar>
            <!-- Its count tells what became of a row that went there. -->
            <span aria-live="polite">{{ heading() }}</span>
            <ng-content />
          </span>
        </ds-card-header>
      </ui-row-header>
      @if (showDetail()) {
        <ng-container [ngTemplateOutlet]="rows()" />
      }
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HiddenCardComponent {
  readonly heading = input.required<string>();

  protected readonly rows = contentChild.required(TemplateRef);
  protected readonly showDetail = signal(false);

  protected readonly Corner = DsComponentCorner;
  protected readonly Type = DsComponentTypes;
  private readonly layout = injectRowLayout();
  protected readonly avatarSize = computed(() =>
    this.layout() === 'phone' ? DsComponentSize.Large : DsComponentSize.XLarge,
  );
}
