import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { provideTranslateService } from '@ngx-translate/core';
import { RowMenuComponent } from './row-menu.component';

@Component({
  imports: [RowMenuComponent],
  template: '<ui-row-menu [record]="offered()" [entries]="getEntries" (choose)="chosen.push($event)" />',
})
class Page {
  readonly offered = signal<string[]>([]);
  readonly chosen: string[] = [];
  readonly getEntries = (ids: string[]) => ids.map(id => ({ id, label: id, icon: DsIconType.PENCIL }));
}

it('moves no entry of its open menu, and locks what no longer applies', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  const { offered, chosen } = fixture.componentInstance;
  const entries = () => [...document.querySelectorAll<HTMLElement>('[role=menuitem]')];
  const change = (...ids: string[]) => {
    offered.set(ids);
    fixture.detectChanges();
    return entries().map(
      entry => entry.textContent.trim() + (entry.ariaDisabled === 'true' ? ' locked' : ''),
    );
  };
  const press = () => {
    fixture.detectChanges();
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  };
  press();
  expect(change()).toEqual([]);
  expect(change('edit', 'exclude', 'spam')).toEqual(['edit', 'exclude', 'spam']);
  expect(change('edit', 'reset', 'include', 'spam')).toEqual(['edit', 'exclude locked', 'spam']);
  entries()[1]!.click();
  expect(chosen).toEqual([]);
  press();
  expect(change('edit', 'reset', 'include', 'spam')).toEqual(['edit', 'reset', 'include', 'spam']);
  entries()[2]!.click();
  expect(chosen).toEqual(['include']);
});
