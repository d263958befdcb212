import { CUSTOM_ELEMENTS_SCHEMA, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FocusKeeperComponent } from './focus-keeper.component';
import { StepStartDirective } from './step-start.directive';

@Component({
  imports: [FocusKeeperComponent],
  template: `
    <h1>Reports</h1>
    <button id="add" [disabled]="isLocked()">Add</button>
    <ul [attr.inert]="isOutdated() ? '' : null">
      @for (row of rows(); track row) {
        <li>
          <button [id]="row">Open</button>
          <button [id]="row + '-menu'">More</button>
        </li>
      }
    </ul>
    @switch (step()) {
      @case (1) {
        <form><button id="next">Next</button></form>
      }
      @case (2) {
        <section>
          <h2>Last step</h2>
          <button>Done</button>
        </section>
      }
      @case (3) {
        <nav>
          <button>Holdings</button>
          <button aria-current="true">Integrations</button>
        </nav>
      }
      @case (4) {
        <p role="alert">That failed.</p>
      }
    }
    <hr />
    @if (step() === 4) {
      <button id="again">Try again</button>
    }
    @if (isPanelOpen()) {
      <div class="cdk-overlay-container">
        <div><button id="delete">Delete</button></div>
      </div>
    }
    <ui-focus-keeper />
  `,
})
class Page {
  readonly rows = signal(['a', 'b', 'c']);
  readonly step = signal(1);
  readonly isLocked = signal(false);
  readonly isOutdated = signal(false);
  readonly isPanelOpen = signal(false);
}

async function open() {
  const fixture = TestBed.createComponent(Page);
  const root = fixture.nativeElement as HTMLElement;
  document.body.append(root);
  await fixture.whenStable();
  const change = async (act: (page: Page) => void) => {
    act(fixture.componentInstance);
    await fixture.whenStable();
    const { activeElement, body } = document;
    return activeElement === body ? null : activeElement!.id || activeElement!.textContent;
  };
  return { root, change, focus: (id: string) => root.querySelector<HTMLElement>(`#${id}`)!.focus() };
}

it.each<[focused: string, happens: string, act: (page: Page) => void, next: string]>([
  ['b-menu', 'its row goes', ({ rows }) => rows.set(['a', 'c']), 'c'],
  ['c-menu', 'the last row goes', ({ rows }) => rows.set(['a', 'b']), 'b'],
  ['a', 'all rows go', ({ rows }) => rows.set([]), 'Reports'],
  ['b-menu', 'all rows are drawn anew', ({ rows }) => rows.set(['x', 'y', 'z']), 'y-menu'],
  ['next', 'the next step comes', ({ step }) => step.set(2), 'Last step'],
  ['next', 'a failure comes', ({ step }) => step.set(4), 'again'],
  ['next', 'other tabs come', ({ step }) => step.set(3), 'Integrations'],
  ['next', 'there is no next step', ({ step }) => step.set(5), 'Reports'],
])('%s has the focus and %s', async (focused, _happens, act, next) => {
  const { change, focus } = await open();
  focus(focused);
  expect(await change(act)).toBe(next);
});

it('what a panel has deleted leaves the focus to the next row, although the panel had it last', async () => {
  const { change, focus } = await open();
  focus('a-menu');
  await change(({ isPanelOpen }) => isPanelOpen.set(true));
  focus('delete');
  await change(({ rows }) => rows.set(['b', 'c']));
  expect(await change(({ isPanelOpen }) => isPanelOpen.set(false))).toBe('b');
});

it('a card that goes gives the focus back to where it came, not to what the Tab key passed on the way', async () => {
  const { change, focus } = await open();
  focus('a');
  await change(({ isPanelOpen }) => isPanelOpen.set(true));
  ['b', 'c-menu', 'delete'].forEach(focus);
  expect(await change(({ isPanelOpen }) => isPanelOpen.set(false))).toBe('a');
});

it('gives the focus back to what was only locked, but not to what the user has left', async () => {
  const { root, change, focus } = await open();
  focus('add');
  await change(({ isLocked }) => isLocked.set(true));
  (document.activeElement as HTMLElement).blur();
  expect(await change(({ isLocked }) => isLocked.set(false))).toBe('add');

  root.querySelector<HTMLElement>('#add')!.blur();
  expect(await change(({ rows }) => rows.set([]))).toBeNull();
});

it('leads to another kind of row in a list, and waits for those of another page', async () => {
  @Component({
    imports: [FocusKeeperComponent],
    schemas: [CUSTOM_ELEMENTS_SCHEMA],
    template: `
      <h1>Holdings</h1>
      <ui-row-blocks>
        @switch (step()) {
          @case (1) {
            <p><button>Bitcoin</button></p>
          }
          @case (3) {
            <div></div>
          }
          @case (4) {
            <p><button>Solana</button></p>
          }
        }
        @if (step() < 3) {
          <div><button>Group</button></div>
        }
      </ui-row-blocks>
      <ui-focus-keeper />
    `,
  })
  class List {
    readonly step = signal(1);
  }
  const fixture = TestBed.createComponent(List);
  const root = fixture.nativeElement as HTMLElement;
  document.body.append(root);
  await fixture.whenStable();
  root.querySelector('button')!.focus();
  const focused: (string | null)[] = [];
  for (const step of [2, 3, 4]) {
    fixture.componentInstance.step.set(step);
    await fixture.whenStable();
    focused.push(document.activeElement === document.body ? null : document.activeElement!.textContent);
  }
  expect(focused).toEqual(['Group', null, 'Solana']);
});

it('begins each page but the first at its main heading, unless the page has begun with a field', async () => {
  @Component({
    imports: [FocusKeeperComponent, StepStartDirective],
    schemas: [CUSTOM_ELEMENTS_SCHEMA],
    template: `
      <a href="#next">Next</a>
      <main>
        <router-outlet />
        @switch (page()) {
          @case ('Reports') {
            <section><h1>Reports</h1></section>
          }
          @case ('Search') {
            <section>
              <h1>Search</h1>
              <input stepStart />
            </section>
          }
          @default {
            <section><h1>Dashboard</h1></section>
          }
        }
      </main>
      <ui-focus-keeper />
    `,
  })
  class Pages {
    readonly page = signal('Dashboard');
  }
  const fixture = TestBed.createComponent(Pages);
  const root = fixture.nativeElement as HTMLElement;
  document.body.append(root);
  await fixture.whenStable();
  expect(document.activeElement).toBe(document.body);

  root.querySelector('a')!.focus();
  fixture.componentInstance.page.set('Reports');
  await fixture.whenStable();
  expect(document.activeElement!.textContent).toBe('Reports');

  fixture.componentInstance.page.set('Search');
  await fixture.whenStable();
  expect(document.activeElement!.tagName).toBe('INPUT');
});
