/*
 * Renders the text button and the icon button and checks what reaches the native button: clicks,
 * classes, pressed state, id and name. Most tests go through one helper that creates a component
 * from a set of inputs. The last one needs a real template, because it is about plain attributes
 * and a projected label.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { DsButtonComponent } from './button.component';
import { DsIconButtonComponent } from './icon-button.component';

/**
 * Works for both components, since each ends in one native button and has a handleClick output.
 * The inputs are set before the first change detection, so the classes returned belong to them and
 * not to the defaults.
 */
function render(
  inputs: Partial<Record<string, unknown>>,
  component: typeof DsButtonComponent | typeof DsIconButtonComponent = DsButtonComponent,
) {
  const fixture = TestBed.createComponent<DsButtonComponent | DsIconButtonComponent>(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  let clicks = 0;
  fixture.componentInstance.handleClick.subscribe(() => clicks++);
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  // click presses the button first and then returns the running total. Outputs emit synchronously,
  // so the count is already up to date.
  return { button, classes: button.className.split(' '), click: () => (button.click(), clicks) };
}

describe('ds-button', () => {
  // The icon button has its own disabled input and output and must pass both on, hence the run
  // against each component.
  it.each([DsButtonComponent, DsIconButtonComponent])(
    'reports a click only while enabled (%o)',
    component => {
      expect(render({}, component).click()).toBe(1);
      expect(render({ disabled: true }, component).click()).toBe(0);
    },
  );

  // The first row relies on the defaults: height 40, padding 24, Secondary. The Danger row shows
  // that pressed changes nothing outside Ghost. Further classes are allowed, so a row names only
  // what it is about.
  it.each([
    [{}, 'min-h-[40px] px-[24px] bg-qy-theme-bg-blue-light cursor-pointer'],
    [{ type: DsComponentTypes.Primary, disabled: true }, 'bg-qy-theme-bg-gray-basic-light'],
    [{ type: DsComponentTypes.Ghost, pressed: true }, 'bg-qy-theme-bg-blue-light border-qy-theme-fg-blue'],
    [{ type: DsComponentTypes.Danger, pressed: true }, 'text-qy-theme-fg-red bg-transparent'],
    [
      { height: 32, horizontalPadding: 12, fullWidth: true, rawCssClasses: 'own' },
      'min-h-[32px] px-[12px] w-full own',
    ],
  ])('%o adds %s', (inputs, expected) => {
    expect(render(inputs).classes).toEqual(expect.arrayContaining(expected.split(' ')));
  });

  it('tells whether it is switched on only where it can be', () => {
    // Without a value the attribute is missing and reads as null, which is different from a button
    // that is switched off.
    const states = [undefined, false, true].map(pressed => render({ pressed }).button.ariaPressed);
    expect(states).toEqual([null, 'false', 'true']);
  });

  it('adds no size class for a size it does not know', () => {
    // The word boundary also matches after a hyphen, so min-h-[40px] would be caught as well.
    expect(render({ height: 36, horizontalPadding: 16 }).button.className).not.toMatch(/\b(h|px)-\[/);
  });

  it('moves a plain id and name to the native button', () => {
    @Component({
      imports: [DsButtonComponent],
      template: `<ds-button id="app_save" aria-label="Save" [iconType]="icon">Save</ds-button>`,
    })
    class Page {
      protected readonly icon = DsIconType.CHECK;
    }
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const found = (fixture.nativeElement as HTMLElement).querySelectorAll('#app_save, [aria-label]');
    // Exactly one match is expected: if the host kept its id or name, DS-BUTTON would be in the
    // list too.
    expect([...found].map(element => element.tagName)).toEqual(['BUTTON']);
    expect(found[0]!.querySelector('ds-icon')).not.toBeNull();
  });
});
