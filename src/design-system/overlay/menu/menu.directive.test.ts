import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { provideTranslateService } from '@ngx-translate/core';
import { OverlayTriggerForDirective } from '../panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '../panel/overlay.component';
import { MenuDirective } from './menu.directive';

@Component({
  imports: [DsDropdownItemComponent, DsOverlayComponent, MenuDirective, OverlayTriggerForDirective],
  template: `
    <button [overlayTriggerFor]="panel">Open</button>
    <ds-overlay #panel>
      <ng-template #lazyContent>
        <div dsMenu>
          <ds-dropdown-item label="Edit" />
          <a role="menuitem" href="#help" (click)="opened.push('help')"><ds-dropdown-item label="Help" /></a>
          <ds-dropdown-item label="Exclude" />
        </div>
      </ng-template>
    </ds-overlay>
  `,
})
class Page {
  readonly opened: string[] = [];
}

function open() {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  button.focus();
  button.click();
  TestBed.tick();
  const press = (key: string) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
    document.activeElement!.dispatchEvent(event);
    return event;
  };
  return { page: fixture.componentInstance, button, press };
}

const focused = () => document.activeElement!.textContent.trim();

it.each([
  ['ArrowDown', 'Edit'],
  ['ArrowDown ArrowDown', 'Help'],
  ['ArrowUp', 'Exclude'],
  ['End ArrowDown', 'Edit'],
  ['End Home', 'Edit'],
  ['h', 'Help'],
  ['E', 'Edit'],
  ['e e', 'Exclude'],
  ['e e e', 'Edit'],
  ['End x', 'Exclude'],
])('in a menu opened by pointer %s leads to "%s"', (keys, entry) => {
  const { press } = open();
  expect(document.activeElement!.role).toBe('menu');
  keys.split(' ').forEach(press);
  expect(focused()).toBe(entry);
});

it('starts at the first entry of a menu opened by key', () => {
  vi.spyOn(HTMLElement.prototype, 'matches').mockImplementation(selector => selector === ':focus-visible');
  open();
  expect(focused()).toBe('Edit');
});

it('opens a link by Space, and Tab leaves the menu for what follows its button', () => {
  const { page, button, press } = open();
  press('h');
  press(' ');
  expect(page.opened).toEqual(['help']);
  button.click();
  TestBed.tick();
  expect(press('Tab').defaultPrevented).toBe(false);
  expect([document.querySelector('[role=menu]'), document.activeElement]).toEqual([null, button]);
});
