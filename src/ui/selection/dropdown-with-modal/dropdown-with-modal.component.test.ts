import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { Breakpoint } from '@core/vocabulary/layout';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { ModalEventAction } from '../../modal/modal-event';
import { ModalService } from '../../modal/modal.service';
import { DropdownWithModalComponent } from './dropdown-with-modal.component';

@Component({
  imports: [DropdownWithModalComponent],
  template: `
    <ui-dropdown-with-modal [items]="items" [value]="value()" (selectedItem)="log.push($event)" />
  `,
})
class Page {
  readonly items = [
    { value: 'new', label: 'Newest' },
    { value: 'old', label: 'Oldest' },
  ];
  readonly value = signal('new');
  readonly log: string[] = [];
}

function render(breakpoint: Breakpoint) {
  const fromModal$ = new Subject<unknown>();
  const openLazy = vi.fn(() => ({ fromModal$ }));
  const breakpoint$ = new BehaviorSubject(breakpoint);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: BreakpointService, useValue: { breakpoint$ } },
      { provide: ModalService, useValue: { openLazy } },
    ],
  });
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  return {
    page: fixture.componentInstance,
    root: fixture.nativeElement as HTMLElement,
    openLazy,
    answer: (action: ModalEventAction, selectedOptionValue?: unknown) =>
      fromModal$.next({ action, data: { selectedOptionValue } }),
  };
}

describe('ui-dropdown-with-modal', () => {
  it('is a dropdown above its breakpoint', async () => {
    const { page, root } = render(Breakpoint.TabletLg);
    const field = root.querySelector('input')!;
    await vi.waitFor(() => expect(field.value).toBe('Newest'));
    expect(field.getAttribute('aria-label')).toBe('holding.sortModal.title');
    const choose = (index: number) => {
      field.click();
      document.querySelectorAll<HTMLElement>('.cdk-overlay-pane [role=option]')[index]!.click();
    };
    choose(0);
    choose(1);
    await vi.waitFor(() => expect(field.value).toBe('Oldest'));
    expect(page.log).toEqual(['old']);
    // The owner kept the old value, yet going back is a change.
    choose(0);
    expect(page.log).toEqual(['old', 'new']);
  });

  it('opens a sheet at its breakpoint and reports a changed choice only', () => {
    const { page, root, openLazy, answer } = render(Breakpoint.TabletMd);
    root.querySelector('button')!.click();
    expect(openLazy).toHaveBeenCalledWith(expect.anything(), {
      options: page.items,
      title: 'holding.sortModal.title',
      selectedOptionValue: 'new',
    });
    answer(ModalEventAction.SUBMIT, 'new');
    answer(ModalEventAction.SUBMIT, '');
    answer(ModalEventAction.CLOSE, 'old');
    expect(page.log).toEqual([]);
    answer(ModalEventAction.SUBMIT, 'old');
    expect(page.log).toEqual(['old']);
  });
});
