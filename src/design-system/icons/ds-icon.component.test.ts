import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { sortedClasses } from '@design-system/tokens/sorted-classes';
import type { DsComponentBgColor } from '@design-system/tokens/tokens';
import {
  DsComponentColor,
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
} from '@design-system/tokens/tokens';
import { DsIconType } from './ds-icon-type';
import { DsIconComponent } from './ds-icon.component';
import { allIcons } from './first-icons';
import { iconRegistry } from './icon-registry';

type IconColor = DsComponentTypes | DsComponentColor | DsComponentFgColor | DsComponentBgColor | null;

@Component({
  imports: [DsIconComponent],
  template: `<ds-icon
    class="caller"
    [iconType]="iconType()"
    [size]="size()"
    [type]="type()"
    [clickable]="clickable()"
    [disabled]="disabled()"
  />`,
})
class CallerComponent {
  readonly iconType = signal<DsIconType | null>(DsIconType.STAR);
  readonly size = signal(DsComponentSize.Medium);
  readonly type = signal<IconColor>(DsComponentTypes.Primary);
  readonly clickable = signal(true);
  readonly disabled = signal(false);
}

function setup(change: (caller: CallerComponent) => void = () => {}) {
  const fixture = TestBed.createComponent(CallerComponent);
  change(fixture.componentInstance);
  fixture.detectChanges();
  const host = fixture.nativeElement.querySelector('ds-icon') as HTMLElement;
  return {
    caller: fixture.componentInstance,
    detect: () => fixture.detectChanges(),
    host,
    icon: () => host.firstElementChild!,
  };
}

describe('ds-icon', () => {
  it('has a component for every name but two', () => {
    const missing = Object.values(DsIconType).filter(type => !iconRegistry.has(type));
    expect(missing).toEqual([DsIconType.ARROW_DOWN_RIGHT, DsIconType.ARROW_UP_RIGHT]);
  });

  it.each([
    ['a name', DsIconType.STAR, 'ds-icon-star'],
    [
      'the name whose selector differs',
      DsIconType.PRESENTATIONAL_CHART_LINE,
      'ds-icon-presentation-chart-line',
    ],
    ['a name without drawing', DsIconType.ARROW_UP_RIGHT, 'ds-icon-x'],
    ['a text that is no name', 'constructor' as unknown as DsIconType, 'ds-icon-x'],
    ['nothing', null, 'ds-icon-x'],
  ])('shows the icon of %s', (_, iconType, selector) => {
    const { icon, host } = setup(caller => caller.iconType.set(iconType));
    expect(icon().localName).toBe(selector);
    expect(host.children).toHaveLength(1);
  });

  it('makes a new icon for each name, also where both show the X', () => {
    const { caller, detect, icon } = setup(caller => caller.iconType.set(DsIconType.ARROW_DOWN_RIGHT));
    const first = icon();
    caller.iconType.set(DsIconType.ARROW_UP_RIGHT);
    detect();
    expect([first.isConnected, icon().localName]).toEqual([false, 'ds-icon-x']);
  });

  it('keeps its box free until an icon that loads later is there', () => {
    allIcons.set(null);
    const { host, detect, icon } = setup(caller => caller.iconType.set(DsIconType.BELL));
    expect([host.children.length, host.classList.contains('h-4')]).toEqual([0, true]);
    allIcons.set(iconRegistry);
    detect();
    expect(icon().localName).toBe('ds-icon-bell');
  });

  it('follows its inputs and replaces the icon with the current values', () => {
    const { caller, detect, icon, host } = setup(caller => caller.disabled.set(true));
    expect(sortedClasses(icon())).toBe(
      sortedClasses('inline-flex shrink-0 h-4 w-4 text-qy-text-first pointer-events-none'),
    );
    expect(sortedClasses(host)).toBe(sortedClasses(`caller ${icon().className}`));

    caller.disabled.set(false);
    caller.size.set(DsComponentSize.XXXLarge);
    caller.type.set(DsComponentFgColor.GrayLight);
    caller.iconType.set(DsIconType.BELL);
    detect();
    expect(icon().localName).toBe('ds-icon-bell');
    expect(sortedClasses(icon())).toBe(
      sortedClasses('inline-flex shrink-0 h-[72px] w-[72px] text-qy-theme-fg-gray-light cursor-pointer'),
    );

    caller.clickable.set(false);
    detect();
    expect(sortedClasses(icon())).toBe(
      sortedClasses('inline-flex shrink-0 h-[72px] w-[72px] text-qy-theme-fg-gray-light pointer-events-none'),
    );
  });

  it.each([
    DsComponentTypes.Ghost,
    DsComponentTypes.Danger,
    DsComponentFgColor.Red,
    DsComponentColor.Purple,
    null,
  ])('takes the surrounding colour for %s', type => {
    const { icon } = setup(caller => {
      caller.type.set(type);
      caller.size.set(DsComponentSize.Zero);
    });
    expect(sortedClasses(icon())).toBe(sortedClasses('inline-flex shrink-0 cursor-pointer'));
  });
});
