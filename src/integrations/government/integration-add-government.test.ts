/*
 * Drives the government page against a faked add area, from the address to the request and the way
 * out. `open` sets the address and hands back the recorded requests, the subjects that answer them
 * and the list of departures. The tests cover an upload that succeeds and an id without an entry.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { fakeAddArea } from '../add/fake-add-area';
import { IntegrationAddGovService } from './integration-add-gov.service';
import { IntegrationAddGovernmentComponent } from './integration-add-government.component';

/**
 * Waits until the page is stable, because effects carry the inputs into the service. That service
 * comes from the component's own injector, as the root one does not provide it.
 */
async function open(address: Record<string, string>) {
  const area = fakeAddArea();
  TestBed.configureTestingModule({ providers: [...area.providers, provideRouter([])] });
  const fixture = TestBed.createComponent(IntegrationAddGovernmentComponent);
  Object.entries(address).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  return { ...area, fixture, host, page: fixture.debugElement.injector.get(IntegrationAddGovService) };
}

describe('integration-add-government', () => {
  it('goes on once transactions were imported', async () => {
    const { page, fixture, host, saves, requests, left } = await open({ governmentIntegrationId: '5' });
    const file = new File([], 'a.csv');
    page.selectFiles([file]);
    await fixture.whenStable();
    host.querySelector<HTMLButtonElement>('[id^=app_integration_government]')!.click();
    expect(requests).toEqual([{ governmentIntegrationId: 5, file: [file], name: 'Tax office' }]);
    // An answer without `importedTransactions` must not leave the page. The subscription stays
    // open, so the second answer on the same subject does.
    saves.government$.next({});
    expect(left).toEqual([]);
    saves.government$.next({ importedTransactions: 3 });
    expect(left).toEqual([{ isOnboarding: false, name: 'Tax office' }]);
  });

  it('keeps its way out for a kind of file that nobody knows', async () => {
    const { host } = await open({ governmentIntegrationId: '99' });
    // No entry means no submit button, so even the prefix of its id must find nothing.
    expect(host.querySelector('form, ui-file-upload, [id^=app_integration]')).toBeNull();
    expect(host.querySelector('ui-add-integration-wrapper ds-icon-button')).not.toBeNull();
    expect(host.textContent).toContain('addIntegration.searchNotListedManual');
  });
});
