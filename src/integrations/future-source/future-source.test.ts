import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Blockchain, Exchange } from '@data/integrations/catalogue/catalogue';
import { ComingSoonIntegrationService } from '@data/integrations/coming-soon/coming-soon-integration.service';
import { BehaviorSubject, Subject } from 'rxjs';
import { fakeAddArea } from '../add/fake-add-area';
import { IntegrationAddFutureBlockchainComponent } from '../future-blockchain/integration-add-future-blockchain.component';
import { IntegrationAddFutureExchangeComponent } from '../future-exchange/integration-add-future-exchange.component';
import { TemplateImportService } from '../template-import/template-import.service';

interface Page {
  component: Type<unknown>;
  address: Record<string, string>;
}

const names = [
  'voteForIntegrationEvent$',
  'voteForIntegrationSuccessEvent$',
  'voteForIntegrationErrorEvent$',
  'deleteVoteForIntegrationEvent$',
  'deleteVoteForIntegrationSuccessEvent$',
  'deleteVoteForIntegrationErrorEvent$',
  'postCredentialsEvent$',
  'postCredentialsSuccessEvent$',
  'postCredentialsErrorEvent$',
] as const;

async function open({ component, address }: Page) {
  const area = fakeAddArea();
  const common = { name: 'Harbor', isPublic: true, isComingSoon: true, votes: 5 };
  area.exchanges.entries$.next([{ ...common, exchangeId: 140 } as Exchange]);
  area.blockchains.entries$.next([{ ...common, blockchainId: 402 } as Blockchain]);
  const events = Object.fromEntries(names.map(name => [name, new Subject<unknown>()])) as Record<
    (typeof names)[number],
    Subject<unknown>
  >;
  const comingSoon = {
    ...events,
    voteLoading$: new BehaviorSubject(false),
    saveLoading$: new BehaviorSubject(false),
  };
  TestBed.configureTestingModule({
    providers: [...area.providers, { provide: ComingSoonIntegrationService, useValue: comingSoon }],
  });
  const fixture = TestBed.createComponent(component);
  Object.entries(address).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  return {
    ...area,
    comingSoon,
    fixture,
    template: fixture.debugElement.injector.get(TemplateImportService),
    type: (texts: string[]) =>
      host.querySelectorAll<HTMLInputElement>('ds-input input').forEach((field, index) => {
        field.value = texts[index] ?? '';
        field.dispatchEvent(new Event('input', { bubbles: true }));
      }),
    vote: () => host.querySelector<HTMLButtonElement>('integration-voting button')!,
    submit: () => host.querySelector<HTMLButtonElement>('[id^=app_integration_future]')!,
  };
}

const exchange: Page = { component: IntegrationAddFutureExchangeComponent, address: { exchangeId: '140' } };
const blockchain: Page = {
  component: IntegrationAddFutureBlockchainComponent,
  address: { blockchainId: '402' },
};

describe('pages of sources that are coming soon', () => {
  it.each([
    { page: exchange, texts: ['Harbor', '', ''], files: 0, isEnabled: false },
    { page: exchange, texts: ['Harbor', '', 'secret'], files: 0, isEnabled: true },
    { page: exchange, texts: ['', 'key', ''], files: 0, isEnabled: false },
    { page: exchange, texts: ['', '', ''], files: 1, isEnabled: true },
    { page: blockchain, texts: ['Harbor', ''], files: 0, isEnabled: false },
    { page: blockchain, texts: ['Harbor', 'x1'], files: 0, isEnabled: true },
    { page: blockchain, texts: ['Harbor', ''], files: 1, isEnabled: true },
    { page: blockchain, texts: ['', 'x1'], files: 1, isEnabled: false },
  ])('take $texts with $files files: $isEnabled', async ({ page, texts, files, isEnabled }) => {
    const { type, template, fixture, submit } = await open(page);
    type(texts);
    template.selectFiles(Array.from({ length: files }, () => new File([], 'a.csv')));
    await fixture.whenStable();
    expect(submit().disabled).toBe(!isEnabled);
  });

  it('leave only after their own details were saved', async () => {
    const { type, fixture, submit, comingSoon, left } = await open(exchange);
    const sent: unknown[] = [];
    comingSoon.postCredentialsEvent$.subscribe(request => sent.push(request));
    type(['Harbor', '', ' s ']);
    await fixture.whenStable();
    submit().click();
    expect(sent).toEqual([{ dto: { exchangeId: 140, key: '', secret: 's', file: [] } }]);
    comingSoon.postCredentialsSuccessEvent$.next({ dto: { exchangeId: 140 } });
    expect(left).toEqual([]);
    comingSoon.postCredentialsSuccessEvent$.next(sent[0]);
    expect(left).toEqual([{ isOnboarding: false, name: undefined }]);
  });

  it('show the vote that counts, also after a failure', async () => {
    const { fixture, vote, comingSoon } = await open(exchange);
    const withdrawn: unknown[] = [];
    comingSoon.deleteVoteForIntegrationEvent$.subscribe(request => withdrawn.push(request));
    const request = { exchangeId: 140 };
    const look = async () => {
      await fixture.whenStable();
      return vote().textContent.trim();
    };
    vote().click();
    expect(await look()).toBe('6');
    comingSoon.voteForIntegrationErrorEvent$.next({ request, error: 'offline' });
    expect(await look()).toBe('5');
    vote().click();
    comingSoon.voteForIntegrationSuccessEvent$.next({ request, userVoteId: 'v1' });
    expect(await look()).toBe('6');
    vote().click();
    expect(await look()).toBe('5');
    comingSoon.deleteVoteForIntegrationErrorEvent$.next({ request: { voteId: 'v1' }, error: 'offline' });
    expect(await look()).toBe('6');
    vote().click();
    comingSoon.deleteVoteForIntegrationSuccessEvent$.next({ voteId: 'v1' });
    expect(await look()).toBe('5');
    expect(withdrawn).toEqual([{ voteId: 'v1' }, { voteId: 'v1' }]);
  });

  it('count a vote that was still on its way when they were opened', async () => {
    const { fixture, vote, comingSoon } = await open(exchange);
    comingSoon.voteForIntegrationSuccessEvent$.next({ request: { exchangeId: 140 }, userVoteId: 'v1' });
    await fixture.whenStable();
    expect(vote().textContent.trim()).toBe('6');
  });
});
