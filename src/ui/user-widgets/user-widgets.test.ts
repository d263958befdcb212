/*
 * Checks the widgets of the user area by their rendered DOM, their public methods and their
 * outputs. `render` configures the test module, creates the component and draws it once; the tests
 * then read the result or click in it. No translations are loaded, so texts appear as their keys,
 * except in the last test, which sets one itself.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { LocalizationService } from '@core/localisation/localization.service';
import type { SharedAccessOrganization } from '@data/user/organizations/shared-access-organization';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { UserNotificationSettingsComponent } from './notification-settings/user-notification-settings.component';
import { UserOrganizationSettingsComponent } from './organization-settings/user-organization-settings.component';
import { UserSettingsSidebarComponent } from './settings-sidebar/user-settings-sidebar.component';

function render<T>(component: Type<T>, inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(component);
  // The inputs are set before the first change detection, so that required ones already have a
  // value when the template reads them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  return { instance: fixture.componentInstance, root: fixture.nativeElement as HTMLElement };
}

it.each([
  [{ firstName: 'alex', lastName: 'Berg', email: 'me@example.com' }, 'a', 'alex Berg'],
  [{ lastName: 'Berg', email: 'me@example.com' }, 'm', 'Berg'],
  [{ firstName: null }, '', 'internal.nav.dropdown.noName'],
])('the sidebar names the user %j', (inputs, letter, name) => {
  const { instance } = render(UserSettingsSidebarComponent, inputs);
  expect([instance.getAvatarLetter(), instance.getName()]).toEqual([letter, name]);
});

it.each([
  [true, 3],
  [false, 2],
])('the sidebar leads to shared access only where there is any: %s', (hasSharedAccessSettings, count) => {
  // The override replaces the whole environment, hence the spread of the other values. It must
  // come before `render`, because providers can't be overridden once the component has been
  // created.
  TestBed.overrideProvider(environment, { useValue: { ...environmentRecord, hasSharedAccessSettings } });
  expect(render(UserSettingsSidebarComponent, {}).root.querySelectorAll('ds-tab')).toHaveLength(count);
});

// Each expected value is the opposite of the state given below: the whole is on and asks for
// false, group 1 is off and asks for true, campaign 2 is on and asks for false.
it.each([
  [false, [false, { groupId: 1, value: true }, { campaignId: 2, value: false }]],
  [true, []],
])('each switch asks once for its change, by its text too; while loading: %s', (isLoading, expected) => {
  const { instance, root } = render(UserNotificationSettingsComponent, {
    isLoading,
    notificationSubscriptions: {
      isSubscribed: true,
      campaignGroups: [
        {
          id: 1,
          title: 'News',
          description: '',
          isSubscribed: false,
          campaigns: [{ id: 2, title: 'Events', description: '', isSubscribed: true }],
        },
      ],
    },
  });
  const changes: unknown[] = [];
  instance.changeAll.subscribe(change => changes.push(change));
  instance.changeGroup.subscribe(change => changes.push(change));
  instance.changeCampaign.subscribe(change => changes.push(change));
  const [all, group, campaign] = root.querySelectorAll('label');
  // The clicks take three ways in: the label, the input and the text. In the DOM a click on a
  // label sets off another on its input, so a handler that reacted to both would add an extra
  // entry to `changes`.
  all!.click();
  group!.querySelector('input')!.click();
  campaign!.querySelector('span')!.click();
  expect(changes).toEqual(expected);
});

// The acceptance date outranks the invitation: with both, only `grantedSince` is shown and the
// menu offers to revoke. With neither there is no status, yet the menu still offers to approve.
it.each([
  [{}, [], 'approve'],
  [{ invitedAt: new Date('2025-01-02') }, ['organizationSettings.pending'], 'approve'],
  [
    { invitedAt: new Date('2025-01-02'), inviteAcceptedAt: new Date('2025-01-03') },
    ['organizationSettings.grantedSince'],
    'revoke',
  ],
] as const)('an organisation with %j', (dates, status, choice) => {
  const organization = { id: 1, name: 'Berg', ...dates } as SharedAccessOrganization;
  const { instance, root } = render(UserOrganizationSettingsComponent, { organizations: [organization] });
  const chosen: unknown[] = [];
  instance.approve.subscribe(({ id }) => chosen.push('approve', id));
  instance.revoke.subscribe(({ id }) => chosen.push('revoke', id));
  // `match` gives null when nothing is found, so the first row needs the fallback to compare with
  // its empty list.
  expect(root.textContent.match(/organizationSettings\.(pending|grantedSince)/g) ?? []).toEqual(status);
  root.querySelector<HTMLElement>('ui-more-actions-menu button')!.click();
  TestBed.tick();
  // The menu opens in an overlay outside the root of the component, so its entries are sought in
  // the whole document, after the tick that draws them.
  const entries = document.querySelectorAll<HTMLElement>(
    '.cdk-overlay-pane ds-dropdown-item [role=menuitem]',
  );
  // Clicking all the entries shows that no second one emits as well: `chosen` would then be longer
  // than one choice and its id.
  entries.forEach(entry => entry.click());
  expect(chosen).toEqual([choice, 1]);
});

it('dates an access by the clock of the user', () => {
  // 23:30 UTC on 30 June is 01:30 on 1 July in Berlin, two hours ahead in summer. A date formed in
  // UTC would read 30.06.2025.
  const organization = { id: 1, inviteAcceptedAt: new Date('2025-06-30T23:30:00Z') };
  const { root } = render(UserOrganizationSettingsComponent, { organizations: [organization] });
  TestBed.inject(TranslateService).setTranslation('en', {
    organizationSettings: { grantedSince: '{{date}}' },
  });
  TestBed.inject(TranslateService).use('en');
  // The settings can come after the list.
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'Europe/Berlin');
  // The list was first drawn without the translation and the time zone, so this tick has to bring
  // both into a text that is already there.
  TestBed.tick();
  expect(root.textContent).toContain('01.07.2025');
});
