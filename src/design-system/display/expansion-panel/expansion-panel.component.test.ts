/*
 * Drives the panel through a small caller that binds its open state both ways. The test opens it
 * by writing the caller's signal, then closes it by a click and reads the same signal back.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsExpansionPanelComponent } from './expansion-panel.component';

@Component({
  imports: [DsExpansionPanelComponent],
  template: `<ds-expansion-panel title="Prices" [(expanded)]="expanded">Content</ds-expansion-panel>`,
})
class CallerComponent {
  readonly expanded = signal(false);
}

it('opens from outside and closes on a click on its header', () => {
  const fixture = TestBed.createComponent(CallerComponent);
  const { expanded } = fixture.componentInstance;
  const panel = fixture.nativeElement as HTMLElement;
  fixture.detectChanges();
  // The exact match matters: had the content been rendered while closed, its text would follow the
  // title.
  expect(panel.textContent).toBe('Prices');
  expect(panel.querySelector('ds-icon-chevron-right')).not.toBeNull();

  expanded.set(true);
  fixture.detectChanges();
  expect(panel.textContent).toContain('Content');
  expect(panel.querySelector('ds-icon-chevron-down')).not.toBeNull();

  // The click changes the panel's own model, and the two-way binding carries false back to the
  // caller.
  panel.querySelector('button')!.click();
  fixture.detectChanges();
  expect(expanded()).toBe(false);
  expect(panel.textContent).toBe('Prices');
});
