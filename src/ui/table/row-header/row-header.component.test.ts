import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { RowHeaderComponent } from './row-header.component';

@Component({
  imports: [RowHeaderComponent, TooltipDirective],
  template: `
    <ui-row-header [open]="isOpen()" (toggleRow)="isOpen.set(!isOpen())">
      <span tooltip="A long name">A long…</span>
    </ui-row-header>
  `,
})
class Page {
  readonly isOpen = signal(false);
}

it('takes the tooltip of its name away when it opens', () => {
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  const name = (fixture.nativeElement as HTMLElement).querySelector('span')!;
  const countTooltips = () => {
    TestBed.tick();
    return document.querySelectorAll('ds-tooltip').length;
  };
  name.dispatchEvent(new Event('mouseenter'));
  expect(countTooltips()).toBe(1);
  name.click();
  expect([countTooltips(), fixture.componentInstance.isOpen()]).toEqual([0, true]);
});
