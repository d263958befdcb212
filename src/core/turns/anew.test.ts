import { Component, DestroyRef, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AnewDirective } from './anew.directive';

const alive = signal(0);

@Component({ selector: 'test-list', template: 'A list' })
class ListComponent {
  constructor() {
    alive.update(count => count + 1);
    inject(DestroyRef).onDestroy(() => alive.update(count => count - 1));
  }
}

@Component({ imports: [AnewDirective, ListComponent], template: '<test-list *qyAnew="page()" />' })
class PageComponent {
  readonly page = signal(1);
}

it('takes the former part off the page at once, and ends it later, also when the page has gone by then', async () => {
  const fixture = TestBed.createComponent(PageComponent);
  fixture.detectChanges();
  const lists = () => (fixture.nativeElement as HTMLElement).querySelectorAll('test-list');
  const [first] = lists();
  fixture.componentInstance.page.set(2);
  fixture.detectChanges();
  expect([lists().length, lists()[0] === first, alive()]).toEqual([1, false, 2]);
  fixture.destroy();
  await vi.waitFor(() => expect(alive()).toBe(0));
});
