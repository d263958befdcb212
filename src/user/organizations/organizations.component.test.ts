import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { click, inPanel, typeInto } from '../panel.fixture';
import { OrganizationsComponent } from './organizations.component';

const url = `${environmentRecord.backendUrlV2}/v1/users/organizations`;
const down = { status: 500, statusText: 'Down' };
const waiting = { id: 7, name: 'Tax Ltd', invitedAt: '2025-02-03T08:30:00Z', assignedMember: {} };
const accepted = { ...waiting, inviteAcceptedAt: '2025-02-04T08:30:00Z' };

describe('shared access', () => {
  let http: HttpTestingController;
  let root: HTMLElement;
  let messages: unknown[];

  const answer = (organizations: object[]) => {
    http.expectOne({ method: 'GET', url }).flush({ organizations });
    TestBed.tick();
  };

  async function openPanel() {
    click(root.querySelector<HTMLElement>('ui-more-actions-menu button')!);
    click(document.querySelector<HTMLElement>('.cdk-overlay-pane ds-dropdown-item [role=menuitem]')!);
    // Its code loads now, which can take a while.
    await vi.waitFor(
      () => {
        TestBed.tick();
        inPanel('input');
      },
      { timeout: 4000 },
    );
  }

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    messages = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    const fixture = TestBed.createComponent(OrganizationsComponent);
    root = fixture.nativeElement as HTMLElement;
    TestBed.tick();
  });

  it.each([
    ['Asking for it', waiting, 'approve', { method: 'PATCH', url: `${url}/7/accept` }],
    ['Having it', accepted, 'revoke', { method: 'DELETE', url: `${url}/7` }],
  ])('%s: a typed word changes that, once', async (_case, organization, change, request) => {
    answer([organization]);
    await openPanel();
    // Access for the wrong one would show a stranger everything.
    expect(inPanel('h2').textContent).toBe(`organizationSettings.${change}Button: Tax Ltd`);
    const button = inPanel('ui-typed-confirmation + ds-button button');
    typeInto('yes');
    expect(button.disabled).toBe(true);
    typeInto(`${change}OrganizationSidebar.checkPattern`);
    click(button);
    click(button);
    expect(inPanel('input').disabled).toBe(true);
    http.expectOne(request).flush({ message: 'Busy' }, down);
    TestBed.tick();
    expect(messages).toEqual([`${change}-organization-access-error`]);
    answer([organization]);

    click(button);
    http.expectOne(request).flush(null);
    TestBed.tick();
    expect(messages[1]).toBe(`${change}-organization-access-success`);
    http.expectOne({ method: 'GET', url }).flush(null, down);
    TestBed.tick();
    // The list shows the change all the same.
    const item = root.querySelector('user-organization-settings-item')?.textContent;
    expect([item?.includes('organizationSettings.grantedSince'), messages[2]]).toEqual(
      change === 'approve' ? [true, 'organizations-load-error'] : [undefined, undefined],
    );
  });

  it('shows who has asked meanwhile when people come back', () => {
    answer([]);
    ['pagehide', 'pageshow'].forEach(type => window.dispatchEvent(new Event(type)));
    answer([waiting]);
    expect(root.textContent).toContain('Tax Ltd');
  });

  it('never passes a failed load off as "nobody"', () => {
    http.expectOne(url).flush(null, down);
    TestBed.tick();
    expect(messages).toEqual([]);
    click(root.querySelector<HTMLElement>('ui-load-error button')!);
    answer([]);
    expect(root.querySelector('ui-load-error')).toBeNull();
  });
});
