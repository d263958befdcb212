/*
 * Follows the manual page through its ways of submitting: an empty integration, files for an
 * existing one, and an upload with its asset step. The last cases check what is told to someone
 * who leaves midway. Each test opens the page on a faked add area, answers its requests through
 * the `saves` subjects and reads the outcome from `requests` and `left`.
 */
import { TestBed } from '@angular/core/testing';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { fakeAddArea } from '../add/fake-add-area';
import { IntegrationAddService } from '../add/integration-add.service';
import { TemplateImportService } from '../template-import/template-import.service';
import { IntegrationAddManualComponent } from './integration-add-manual.component';

/**
 * `isOnboarding` is split off because the rest are set as component inputs, and it is no input. It
 * goes to the add service before the component exists, so the first rendering already knows it.
 */
async function open({ isOnboarding = false, ...address }: Record<string, string | boolean> = {}) {
  const area = fakeAddArea();
  TestBed.configureTestingModule({ providers: area.providers });
  TestBed.inject(IntegrationAddService).setIsOnboardingEvent$.next(!!isOnboarding);
  const fixture = TestBed.createComponent(IntegrationAddManualComponent);
  Object.entries(address).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  return {
    ...area,
    fixture,
    template: fixture.debugElement.injector.get(TemplateImportService),
    // Functions rather than elements, so that each call finds what is rendered at that moment.
    name: () => host.querySelector<HTMLInputElement>('integration-name-field input')!,
    submit: () => host.querySelector<HTMLButtonElement>('#app_integration_manual_continue')!,
  };
}

describe('integration-integration-add-manual', () => {
  it('makes an empty integration, but not as the first one', async () => {
    const { submit, requests, saves, left } = await open();
    submit().click();
    expect(requests).toEqual([{ name: 'addIntegration.addManualTitle', type: 'manual' }]);
    // The answer has another name on purpose: the page leaves with the name from its form.
    saves.createIntegration$.next({ widgetId: 1, name: 'Other' });
    expect(left).toEqual([{ isOnboarding: false, name: 'addIntegration.addManualTitle' }]);
    // A configured test module can't be set up again once used, so it is reset before the second
    // `open`. During onboarding a file is required, hence the disabled button.
    TestBed.resetTestingModule();
    expect((await open({ isOnboarding: true })).submit().disabled).toBe(true);
  });

  it('adds files to an integration, whose name stays as it is', async () => {
    // Keeps the output quiet when the upload fails further down.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const page = await open({ integrationId: '7', integrationName: 'Savings' });
    // In this order: the name, whether its field is locked, whether the button is. Through the
    // test only the last one changes: true without a file, false with one, true while uploading,
    // false after the failure.
    const look = () => [page.name().value, page.name().disabled, page.submit().disabled];
    expect(look()).toEqual(['Savings', true, true]);
    const file = new File([], 'a.csv');
    page.template.selectFiles([file]);
    await page.fixture.whenStable();
    expect(look()).toEqual(['Savings', true, false]);
    page.submit().click();
    await page.fixture.whenStable();
    expect(look()).toEqual(['Savings', true, true]);
    page.saves.upload$.error(new Error('unreadable'));
    await page.fixture.whenStable();
    expect(look()).toEqual(['Savings', true, false]);
    expect(page.requests).toEqual([
      { exchangeId: 1, file: [file], integrationName: 'Savings', integrationId: 7 },
    ]);
    // A failed upload keeps the selection, so the user can try again without choosing the file
    // anew.
    expect(page.template.files()).toEqual([file]);
  });

  it('asks for the assets of an upload, also when there are none, and goes on', async () => {
    const { fixture, template, submit, saves, requests, left } = await open();
    template.selectFiles([new File([], 'a.csv')]);
    await fixture.whenStable();
    submit().click();
    // An empty list still opens the asset mapper. Its button then stores an empty mapping, and
    // only the answer to that leaves the page.
    saves.upload$.next([]);
    saves.upload$.complete();
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    host.querySelector<HTMLButtonElement>('#app_migration_asset_mapping_continue')!.click();
    expect(requests.at(-1)).toEqual([]);
    saves.store$.next(null);
    expect(left).toEqual([{ isOnboarding: false, name: 'addIntegration.addManualTitle' }]);
  });

  it.each([
    ['before an upload', 0, []],
    ['before the assets are confirmed', 1, ['unfinished-import']],
    ['after the last step', 2, []],
  ])('tells whoever leaves it %s whether the import is finished', async (_, steps, expected) => {
    // The steps add up: 0 does nothing, 1 uploads, 2 uploads and stores. Only after 1 is an import
    // begun but not finished.
    const { fixture, template, saves } = await open();
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    if (steps > 0) {
      template.upload({ kind: 'exchange', id: 1 });
      saves.upload$.next([]);
      saves.upload$.complete();
    }
    if (steps > 1) template.store([]);
    // Destroying the component stands for leaving the page, so the message has to come from the
    // clean-up.
    fixture.destroy();
    expect(messages).toEqual(expected);
  });
});
