/*
 * Puts the buttons side by side so that their states can be compared. One group is drawn twice,
 * enabled and then disabled, with the variants, a pressed ghost and two icon buttons. Below follow
 * the heights, a narrower padding, icon buttons by variant, a full-width button and a column. No
 * click is handled, so the pressed state stays as it is set.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentDirection, DsComponentTypes } from '@design-system/tokens/tokens';
import { DsButtonGroupComponent } from './button-group.component';
import { DsButtonComponent } from './button.component';
import { DsIconButtonComponent } from './icon-button.component';

/**
 * The loops track the values themselves, which works because none repeats within a list. Icon
 * buttons have no text and need a name: in the loop over the variants the value of the variant
 * serves as one.
 */
@Component({
  selector: 'app-gallery-button',
  imports: [DsButtonComponent, DsButtonGroupComponent, DsIconButtonComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-col gap-3 rounded-lg border p-4">
      @for (disabled of [false, true]; track disabled) {
        <ds-button-group>
          @for (type of types; track type) {
            <ds-button [type]="type" [disabled]="disabled">{{ type }}</ds-button>
          }
          <ds-button [type]="Types.Ghost" [disabled]="disabled" [pressed]="true">pressed</ds-button>
          <ds-icon-button aria-label="Edit" [icon]="Icons.PENCIL" [disabled]="disabled" />
          <ds-icon-button aria-label="Edit" [icon]="Icons.PENCIL" [disabled]="disabled" [pressed]="true" />
        </ds-button-group>
      }
      <ds-button-group>
        @for (height of [32, 40, 48]; track height) {
          <ds-button [type]="Types.Primary" [height]="height" [iconType]="Icons.PLUS">{{ height }}</ds-button>
        }
        <ds-button [horizontalPadding]="12" [iconType]="Icons.REFRESH">Sync</ds-button>
        @for (type of types; track type) {
          <ds-icon-button [aria-label]="type" [type]="type" [icon]="Icons.PENCIL" />
        }
      </ds-button-group>
      <ds-button [type]="Types.Primary" fullWidth>Full width</ds-button>
      <ds-button-group [direction]="Direction.Vertical">
        <ds-button [type]="Types.Primary">In a column</ds-button>
        <ds-button [type]="Types.Fourth">Cancel</ds-button>
      </ds-button-group>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonGallery {
  protected readonly Types = DsComponentTypes;
  protected readonly Icons = DsIconType;
  protected readonly Direction = DsComponentDirection;
  /**
   * Taken from the enum, so a new variant appears at once, both as a text button and as an icon
   * button. Until it has an entry in BUTTON_LOOKS it shows its shape and size but no colours.
   */
  protected readonly types = Object.values(DsComponentTypes);
}
