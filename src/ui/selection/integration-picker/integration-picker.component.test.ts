import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import { NEW_MANUAL_INTEGRATION_OPTION } from '@core/vocabulary/integration-options';
import { provideTranslateService } from '@ngx-translate/core';
import { IntegrationPickerComponent } from './integration-picker.component';

@Component({
  imports: [IntegrationPickerComponent, ReactiveFormsModule],
  template: `<ui-integration-picker
    [formControl]="control"
    [groupItems]="groups()"
    [hasFailed]="hasFailed()"
  />`,
})
class Page {
  readonly control = new FormControl<IntegrationPickerOption | null>(null);
  readonly hasFailed = signal(false);
  readonly groups = signal<Map<string, IntegrationPickerOption[]> | null>(
    new Map([
      ['manual', [NEW_MANUAL_INTEGRATION_OPTION, { value: 1, label: 'Paper' }]],
      ['exchange', [{ value: 2, label: 'Main account' }]],
      ['wallet', []],
    ]),
  );
}

function render() {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  return {
    page,
    open: () => {
      fixture.detectChanges();
      (fixture.nativeElement as HTMLElement).querySelector('input')!.click();
      fixture.detectChanges();
    },
    search: (text: string) => {
      const search = panel()!.querySelector('input')!;
      search.value = text;
      search.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(500);
      fixture.detectChanges();
    },
  };
}

const panel = () => document.querySelector<HTMLElement>('.cdk-overlay-pane');
const rows = () => [...panel()!.querySelectorAll('button')].map(row => row.textContent.trim());
const shows = (text: string) => panel()!.textContent.includes(text);

describe('ui-integration-picker', () => {
  afterEach(() => vi.useRealTimers());

  it('searches names in all groups and always offers a new integration', () => {
    const { page, open, search } = render();
    open();
    search('MAIN');
    expect([rows().length, shows('manual'), shows('exchange'), shows('wallet')]).toEqual([
      2,
      true,
      true,
      false,
    ]);
    // The first key chooses what was found.
    expect(rows()[0]).toContain('Main account');
    search('xyz');
    expect([rows().length, shows('manual'), shows('exchange')]).toEqual([1, true, false]);
    panel()!.querySelector('button')!.click();
    expect(page.control.value).toBe(NEW_MANUAL_INTEGRATION_OPTION);
  });

  it('says that integrations are missing, not that there are none', () => {
    const { page, open } = render();
    const isErrorShown = () => !!panel()!.querySelector('ui-load-error');
    page.hasFailed.set(true);
    open();
    expect(isErrorShown()).toBe(false);
    panel()!.querySelector('button')!.click();
    page.groups.set(new Map([['manual', [NEW_MANUAL_INTEGRATION_OPTION]]]));
    open();
    expect([isErrorShown(), shows('manual')]).toEqual([true, true]);
  });

  it('shows groups without integrations until a search', () => {
    const { open, search } = render();
    open();
    search('x');
    search('');
    expect([rows().length, shows('wallet')]).toEqual([3, true]);
  });

  it('says that nothing was found without groups, but only after a search', () => {
    const { page, open, search } = render();
    page.groups.set(null);
    open();
    expect(shows('search.noOptionsFound')).toBe(false);
    search('x');
    expect(shows('search.noOptionsFound')).toBe(true);
  });
});
