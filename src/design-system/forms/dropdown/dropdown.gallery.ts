import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule } from '@angular/forms';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor, DsComponentCorner, DsPosition } from '@design-system/tokens/tokens';
import { DsDropdownItemComponent } from './dropdown-item.component';
import { DsDropdownComponent } from './dropdown.component';

/** Dropdowns and their entries for the component page of the development build. */
@Component({
  selector: 'app-gallery-dropdown',
  imports: [DsDropdownComponent, DsDropdownItemComponent, FormsModule, ReactiveFormsModule],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer grid gap-x-4 gap-y-2 rounded-lg border p-4 sm:grid-cols-2"
    >
      <ds-dropdown label="Method" [(ngModel)]="method">
        <ds-dropdown-item label="First in, first out" value="fifo" />
        <ds-dropdown-item label="Last in, first out" value="lifo" />
        <ds-dropdown-item label="Not in your country" value="hifo" [disabled]="true" />
        <ds-dropdown-item label="Average cost" value="average" />
      </ds-dropdown>
      <ds-dropdown label="Year" [(ngModel)]="year">
        @for (year of years; track year) {
          <ds-dropdown-item [label]="year + ''" [value]="year" />
        }
      </ds-dropdown>
      <ds-dropdown label="With icons" ngModel="in">
        <ds-dropdown-item label="Deposit" value="in" [icon]="Icon.PLUS_CIRCLE" />
        <ds-dropdown-item label="Withdrawal" value="out" [icon]="Icon.MINUS_CIRCLE" />
      </ds-dropdown>
      <ds-dropdown placeholder="Choose" error="Choose one" [label]="null">
        <ds-dropdown-item label="One" value="1" />
      </ds-dropdown>
      <ds-dropdown label="Disabled" [formControl]="locked">
        <ds-dropdown-item label="Germany" value="de" />
      </ds-dropdown>
      <ds-dropdown label="Locked" [formControl]="locked" [showLockWhenDisabled]="true">
        <ds-dropdown-item label="Germany" value="de" />
      </ds-dropdown>
      <ds-dropdown placeholder="Without label and line" [hasBottomLine]="false">
        <ds-dropdown-item label="One" value="1" />
        <ds-dropdown-item label="Two" value="2" />
      </ds-dropdown>
    </div>
    <div class="bg-qy-card-background border-qy-border-outer mt-4 w-72 rounded-lg border">
      <ds-dropdown-item label="Selected" [isSelected]="true" />
      <ds-dropdown-item label="Secondary label" secondaryLabel="On a second line" />
      <ds-dropdown-item label="Icon on the right" [icon]="Icon.STAR" [iconPosition]="Position.Right" />
      <ds-dropdown-item label="Badge" badge="12" [corners]="Corner.RoundedMd" />
      <ds-dropdown-item label="Disabled" [disabled]="true" [icon]="Icon.BAN" />
      <ds-dropdown-item label="A label that is much too long for the width of this menu" />
      @for (color of colors; track color) {
        <ds-dropdown-item rawTextClass="" [label]="color" [color]="color" />
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DropdownGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly Position = DsPosition;
  protected readonly Corner = DsComponentCorner;
  protected readonly colors = [
    DsComponentColor.Black,
    DsComponentColor.Grey,
    DsComponentColor.LightGrey,
    DsComponentColor.Red,
    DsComponentColor.Green,
    DsComponentColor.Blue,
    DsComponentColor.Yellow,
  ];
  protected readonly years = Array.from({ length: 16 }, (_, index) => 2025 - index);

  protected readonly method = signal('lifo');
  protected readonly year = signal(2015);
  protected readonly locked = new FormControl({ value: 'de', disabled: true });
}
