/*
 * Checks who may turn the card: a click on the front sets the caller's signal through the two-way
 * binding, a click on the back leaves it alone, and the caller turns the card back by writing
 * false.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsFlipCardComponent } from './flip-card.component';

@Component({
  imports: [DsFlipCardComponent],
  template: `
    <ds-flip-card [(flipped)]="flipped">
      <span front>Front</span>
      <span back>Back</span>
    </ds-flip-card>
  `,
})
class CallerComponent {
  readonly flipped = signal(false);
}

describe('ds-flip-card', () => {
  it('turns on a click on its front, and back only when the caller says so', () => {
    const fixture = TestBed.createComponent(CallerComponent);
    const { flipped } = fixture.componentInstance;
    const card = fixture.nativeElement as HTMLElement;
    // Finds the span by its exact text and lets the click bubble up to the card around it. A text
    // that matches nothing makes the call throw, which fails the test.
    const click = (text: string) => {
      fixture.detectChanges();
      [...card.querySelectorAll('span')].find(span => span.textContent === text)!.click();
      fixture.detectChanges();
    };

    click('Front');
    expect(flipped()).toBe(true);
    expect(card.querySelector('.flip-card')!.className).toContain('flipped');

    // The back has no click handler of its own, so the state stays true.
    click('Back');
    expect(flipped()).toBe(true);

    flipped.set(false);
    fixture.detectChanges();
    expect(card.querySelector('.flipped')).toBeNull();
  });
});
