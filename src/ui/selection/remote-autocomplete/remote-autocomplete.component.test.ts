import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import type { RemoteAutocompleteItem } from './remote-autocomplete.component';
import { RemoteAutoCompleteComponent } from './remote-autocomplete.component';

@Component({
  imports: [ReactiveFormsModule, RemoteAutoCompleteComponent],
  template: `
    <ui-remote-autocomplete
      [formControl]="control"
      [items]="items"
      [loading]="loading()"
      [(touched)]="touched"
      (filterChange)="log.push($event)"
      (overlayOpened)="log.push('opened')"
    />
  `,
})
class Page {
  readonly control = new FormControl<RemoteAutocompleteItem | null>(null);
  readonly items = [{ value: 1, label: 'Bitcoin', labelPostfixBadge: 'SPAM' }];
  readonly loading = signal(false);
  readonly touched = signal(false);
  readonly log: string[] = [];
}

const panel = () => document.querySelector<HTMLElement>('.cdk-overlay-pane');

describe('ui-remote-autocomplete', () => {
  afterEach(() => vi.useRealTimers());

  it('asks its owner for items, hides old ones while it waits, and starts afresh when it opens again', () => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const page = fixture.componentInstance;
    const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    const open = () => {
      field.click();
      fixture.detectChanges();
    };

    open();
    const search = panel()!.querySelector('input')!;
    search.value = 'btc';
    search.dispatchEvent(new Event('input'));
    vi.advanceTimersByTime(500);
    page.loading.set(true);
    fixture.detectChanges();
    expect([
      panel()!.querySelector('button'),
      panel()!.querySelectorAll('ds-loading-rectangle').length,
    ]).toEqual([null, 6]);

    page.loading.set(false);
    fixture.detectChanges();
    panel()!.querySelector('button')!.click();
    expect([panel(), page.control.value, page.touched()]).toEqual([null, page.items[0], true]);

    open();
    vi.advanceTimersByTime(500);
    expect([search.value, page.log]).toEqual(['', ['opened', 'btc', 'opened', '']]);
  });
});
