import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AccordionGroupComponent } from './accordion-group.component';
import { AccordionActionType, AccordionComponent } from './accordion.component';

@Component({
  imports: [AccordionComponent, AccordionGroupComponent],
  template: `
    <ui-accordion [actionType]="type()">
      @for (name of names(); track name) {
        <ui-accordion-group>
          <span title>{{ name }}</span>
          <p body>{{ name }}</p>
        </ui-accordion-group>
      }
    </ui-accordion>
    <ui-accordion-group>
      <span title>alone</span>
      <p body>alone</p>
    </ui-accordion-group>
  `,
})
class Page {
  readonly type = signal(AccordionActionType.Default);
  readonly names = signal(['a', 'b']);
}

it.each([
  [AccordionActionType.Default, ['b', 'ab', 'abc', 'ac']],
  [AccordionActionType.Radio, ['b', 'a', 'c', 'b']],
])('opens groups by their headers, also those that come later: %s', (type, expected) => {
  const fixture = TestBed.createComponent(Page);
  fixture.componentInstance.type.set(type);
  fixture.detectChanges();
  const page = fixture.nativeElement as HTMLElement;
  const open = (name: string) => {
    const titles = [...page.querySelectorAll<HTMLElement>('[title]')];
    titles.find(title => title.textContent === name)!.click();
    fixture.detectChanges();
    return [...page.querySelectorAll('p')].map(body => body.textContent).join('');
  };
  const seen = [open('b'), open('a')];
  fixture.componentInstance.names.set(['a', 'b', 'c']);
  fixture.detectChanges();
  expect([...seen, open('c'), open('b')]).toEqual(expected);
  expect(open('alone')).toBe(expected.at(-1));
});
