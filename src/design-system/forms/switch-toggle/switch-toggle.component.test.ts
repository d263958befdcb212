import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsSwitchToggleComponent } from './switch-toggle.component';

describe('ds-switch-toggle', () => {
  it('asks once for the other value, wherever it is clicked, and stays as its owner has it', () => {
    @Component({
      imports: [DsSwitchToggleComponent],
      template: `<label><ds-switch-toggle label="News" [value]="true" (handleChange)="asked.push($event)" /></label>`,
    })
    class Page {
      readonly asked: boolean[] = [];
    }
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const host = (fixture.nativeElement as HTMLElement).querySelector('ds-switch-toggle')!;
    const checkbox = host.querySelector('input')!;
    checkbox.click();
    host.querySelector<HTMLElement>(':scope > span:last-child')!.click();
    expect(fixture.componentInstance.asked).toEqual([false, false]);
    expect(checkbox.checked).toBe(true);
  });
});
