import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import { DsDropdownItemComponent } from './dropdown-item.component';
import { DsDropdownComponent } from './dropdown.component';

interface Item {
  label: string;
  value?: unknown;
  disabled?: boolean;
}

@Component({
  imports: [DsDropdownComponent, DsDropdownItemComponent, ReactiveFormsModule],
  template: `
    <ds-dropdown [formControl]="control" (selectChange)="chosen.push($event.value)">
      @for (item of items(); track item.label) {
        <ds-dropdown-item [label]="item.label" [value]="item.value" [disabled]="!!item.disabled" />
      }
    </ds-dropdown>
  `,
})
class Page {
  readonly control = new FormControl<unknown>(null);
  readonly items = signal<Item[]>([
    { label: 'Apple', value: 1 },
    { label: 'Banana', value: 2, disabled: true },
    { label: 'Blueberry', value: 3 },
    { label: 'Cherry', value: '1' },
    { label: 'None' },
  ]);
  readonly chosen: unknown[] = [];
}

function render(value: unknown = null) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  page.control.setValue(value);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  return {
    page,
    field,
    text: () => (fixture.detectChanges(), field.value),
    press: (key: string, init: KeyboardEventInit = {}) => {
      const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...init });
      field.dispatchEvent(event);
      fixture.detectChanges();
      return event;
    },
  };
}

const rows = () => [...document.querySelectorAll<HTMLElement>('.cdk-overlay-pane [role=option]')];

describe('ds-dropdown', () => {
  it('shows a value that was there before the items, without reporting it', () => {
    const { page, text } = render(3);
    expect(text()).toBe('Blueberry');
    expect([page.control.dirty, page.chosen]).toEqual([false, []]);
  });

  it('tells "1" from 1, keeps the choice at a value without an item and loses it with null', () => {
    const { page, text } = render('1');
    expect(text()).toBe('Cherry');
    page.control.setValue(1);
    expect(text()).toBe('Apple');
    page.control.setValue('gone');
    expect(text()).toBe('Apple');
    page.control.setValue(null);
    expect(text()).toBe('');
  });

  it('chooses by click, closes, and refuses a disabled item', () => {
    const { page, field, text } = render();
    field.click();
    rows()[2]!.click();
    expect([text(), page.control.value, page.control.touched, rows()]).toEqual(['Blueberry', 3, true, []]);
    field.click();
    rows()[1]!.click();
    expect([page.control.value, page.chosen, rows()]).toEqual([3, [3], []]);
  });

  it('restores and reports the choice when the items change', () => {
    const { page, field, text } = render(1);
    field.click();
    rows()[2]!.click();
    page.items.update(items => items.slice(1));
    expect(text()).toBe('Blueberry');
    expect(page.chosen).toEqual([3, 3]);
  });

  it('opens by an arrow key and goes on by the next, over a disabled item and one without a value', () => {
    const { page, press } = render();
    press('ArrowDown');
    expect([page.control.value, rows().length]).toEqual([null, 5]);
    const values = Array.from({ length: 6 }, () => (press('ArrowDown'), page.control.value));
    expect(values).toEqual([1, 1, 3, '1', '', '']);
    press('ArrowUp');
    expect(page.control.value).toBe('1');
  });

  it.each([
    ['b', {}, 3],
    ['B', {}, 3],
    ['x', {}, 1],
    ['Tab', {}, 1],
    ['c', { ctrlKey: true }, 1],
  ])('takes %j with %o to %j and no key that it does not act on', (key, init, value) => {
    const { page, press } = render(1);
    expect(press(key, init).defaultPrevented).toBe(value !== 1);
    expect(page.control.value).toBe(value);
  });

  it.each(['Enter', ' '])('opens and closes on %j, which reaches nobody else', key => {
    const { press } = render();
    const onPageKey = vi.fn();
    document.addEventListener('keydown', onPageKey);
    press(key);
    expect(rows()).toHaveLength(5);
    press(key);
    expect(rows()).toHaveLength(0);
    document.removeEventListener('keydown', onPageKey);
    expect(onPageKey).not.toHaveBeenCalled();
  });

  it('tells screen readers about its list and the item in it that the keys have reached', () => {
    const { field, press } = render(1);
    const describe = () => [field.getAttribute('role'), field.getAttribute('aria-expanded')];
    expect([describe(), field.getAttribute('aria-controls')]).toEqual([['combobox', 'false'], null]);
    press('ArrowDown');
    press('ArrowDown');
    const list = document.getElementById(field.getAttribute('aria-controls')!)!;
    expect([describe(), list.role, list.contains(rows()[0]!)]).toEqual([
      ['combobox', 'true'],
      'listbox',
      true,
    ]);
    expect(field.getAttribute('aria-activedescendant')).toBe(rows()[1]!.id);
    expect(rows().map(row => row.ariaSelected)).toEqual(['true', 'false', 'false', 'false', 'false']);
  });

  it('shows the chosen item under its present name, also where the name comes after the form', () => {
    @Component({
      imports: [DsDropdownComponent, DsDropdownItemComponent, ReactiveFormsModule],
      template: `
        <ds-dropdown [formControl]="control" (selectChange)="reported.push($event.label)">
          <ds-dropdown-item value="de" [label]="names().de" />
          @if (isComplete()) {
            <ds-dropdown-item value="ch" [label]="names().ch" />
          }
        </ds-dropdown>
      `,
    })
    class Form {
      readonly control = new FormControl('de');
      readonly names = signal({ de: 'Germany', ch: 'Switzerland' });
      readonly isComplete = signal(false);
      readonly reported: string[] = [];
    }
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(Form);
    const page = fixture.componentInstance;
    const text = () => {
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).querySelector('input')!.value;
    };
    expect(text()).toBe('Germany');
    page.names.set({ de: 'Deutschland', ch: 'Schweiz' });
    expect(text()).toBe('Deutschland');
    page.control.setValue('ch');
    page.isComplete.set(true);
    expect([text(), page.reported]).toEqual(['Schweiz', ['Schweiz']]);
  });

  it('ignores clicks and keys while disabled', () => {
    const { page, field, press, text } = render(1);
    page.control.disable();
    text();
    field.parentElement!.click();
    press('ArrowDown');
    expect([page.control.value, rows()]).toEqual([1, []]);
  });
});

it('ds-dropdown-item in a menu stays unmarked after a click, and in a link it leaves focus and keys to the link', () => {
  @Component({
    imports: [DsDropdownItemComponent],
    template: `
      <ds-dropdown-item label="Rename" (selected)="chosen = $event.label" />
      <a href="#help"><ds-dropdown-item label="Help" /></a>
    `,
  })
  class Menu {
    chosen = '';
  }
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Menu);
  fixture.detectChanges();
  const menu = fixture.nativeElement as HTMLElement;
  const stops = menu.querySelectorAll<HTMLElement>('a, [role], [tabindex]');
  expect([...stops].map(stop => stop.textContent.trim())).toEqual(['Rename', 'Help']);

  stops[0]!.click();
  fixture.detectChanges();
  expect(fixture.componentInstance.chosen).toBe('Rename');
  expect(menu.querySelector('[aria-current]')).toBeNull();
});
