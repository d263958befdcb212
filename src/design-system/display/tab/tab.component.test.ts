/*
 * Drives the tab through a small calling component, because projected content and the template's
 * click listener both need one. Its signals set the inputs and its counter records the clicks. The
 * tests change a signal, run change detection and then read the button or its text again.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { DsTabComponent } from './tab.component';

@Component({
  imports: [DsTabComponent],
  template: `
    <ds-tab [label]="label()" [type]="type()" [isSelected]="isSelected()" (tabClick)="clicks = clicks + 1">
      Projected
    </ds-tab>
  `,
})
class CallerComponent {
  readonly label = signal('Account');
  readonly type = signal(DsComponentTypes.Primary);
  readonly isSelected = signal(true);
  clicks = 0;
}

describe('ds-tab', () => {
  it('reports every click and shows the projected content only without a label', () => {
    const fixture = TestBed.createComponent(CallerComponent);
    const tab = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    // The tab is selected from the start, so both clicks have to count although neither could
    // change the selection.
    tab.querySelector('button')!.click();
    tab.querySelector('button')!.click();
    expect(fixture.componentInstance.clicks).toBe(2);
    expect(tab.textContent.trim()).toBe('Account');

    fixture.componentInstance.label.set('');
    fixture.detectChanges();
    expect(tab.textContent.trim()).toBe('Projected');
  });

  it('keeps the border of a third tab, so that its content stays in place', () => {
    const fixture = TestBed.createComponent(CallerComponent);
    const { type, isSelected } = fixture.componentInstance;
    type.set(DsComponentTypes.Third);
    for (const selected of [true, false]) {
      isSelected.set(selected);
      fixture.detectChanges();
      const tab = (fixture.nativeElement as HTMLElement).querySelector('button')!;
      // `classList` compares whole names, so `border-solid` alone would not satisfy this. The
      // border has to be there in both rounds, while its visible color belongs to the selected one
      // only.
      expect(tab.classList).toContain('border');
      expect(tab.classList.contains('border-qy-border-inner')).toBe(selected);
    }
  });
});
