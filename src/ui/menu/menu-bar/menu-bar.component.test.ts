/*
 * Runs the whole menu bar with a real router at a faked window width, and checks what the user can
 * reach in the mobile and in the desktop form. `render` prepares each test: it binds inputs to
 * signals, notes the outputs by name in `heard`, and opens an address. The functions that it
 * returns read the page anew at each call, so after a change to a signal a test has to await
 * `stable` first.
 */
import { Component, inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import type { EnvironmentRecord } from '@core/environment/environment-record';
import { environment, environmentRecord } from '@core/environment/environment';
import { MainMenuItemId, UserMenuItemId } from '@core/environment/menu-item-id';
import { IntercomService } from '@core/support-chat/intercom.service';
import { DisabledState } from '@core/vocabulary/layout';
import { UserTheme } from '@core/vocabulary/user';
import { provideTranslateService } from '@ngx-translate/core';
import { MenuBarComponent } from './menu-bar.component';

/**
 * An empty target for every address, so that navigation succeeds without the pages of the app.
 */
@Component({ template: '' })
class Page {}

const phone = 390;
const desktop = 1280;

async function render(width: number, record: Partial<EnvironmentRecord> = {}, url = '/dashboard') {
  // Has to come before the component is created, as no resize event follows that would announce
  // the width later.
  vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
  const chat = { visible: signal(false), openChat: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: Page }]),
      provideTranslateService(),
      provideDevice(),
      { provide: environment, useValue: { ...environmentRecord, ...record } },
      { provide: IntercomService, useValue: chat },
    ],
  });
  // The keys are used as the names of the inputs below, so they have to match those of the
  // component exactly.
  const inputs = {
    isSetUpCompleted: signal(true),
    hideBottomBar: signal(false),
    isKorAdmin: signal(false),
    disabledState: signal<DisabledState | null>(null),
  };
  // Keeps the order in which the outputs fired, and repeats.
  const heard: string[] = [];
  const fixture = TestBed.createComponent(MenuBarComponent, {
    bindings: [
      inputBinding('userTheme', () => UserTheme.Light),
      inputBinding('userInitials', () => 'M'),
      ...Object.entries(inputs).map(([name, value]) => inputBinding(name, value)),
      ...['logout', 'addMember', 'addClient', 'toPersonalAccount', 'calculate'].map(name =>
        outputBinding(name, () => heard.push(name)),
      ),
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl(url);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return {
    ...inputs,
    chat,
    heard,
    router,
    element,
    stable: () => fixture.whenStable(),
    /** What each entry of the main menu leads to. */
    pages: () => [...element.querySelectorAll('nav a')].map(link => link.getAttribute('href')),
    // The calculation button has no id and appears as an empty string.
    actions: () => [...element.querySelectorAll('ui-menu-actions button')].map(({ id }) => id),
    userMenu: async () => {
      element.querySelector<HTMLElement>('#app_menu_user')!.click();
      await fixture.whenStable();
      // The menu opens in an overlay outside the component, hence the search in the whole
      // document.
      return [...document.querySelectorAll<HTMLElement>('.cdk-overlay-pane ds-dropdown-item')];
    },
  };
}

/**
 * No translations are loaded, so the entries show their keys. The part after the last dot is
 * enough: a key that ends in '.accountSettings' gives 'accountsettings'.
 */
const names = (entries: HTMLElement[]) =>
  entries.map(entry => entry.textContent.trim().split('.').at(-1)!.toLowerCase());

describe('MenuBarComponent', () => {
  // Gives the window its real width back, which the next test would otherwise inherit.
  afterEach(() => void vi.restoreAllMocks());

  // Both sides of the limit: 1024 still gets the mobile bar, 1025 the desktop bar.
  it.each([
    [1024, 'ui-mobile-menu-bar'],
    [1025, 'ui-desktop-menu-bar'],
  ])('a window of %i px gets %s', async (width, bar) => {
    const { element, pages } = await render(width);
    expect(element.querySelector(bar)).not.toBeNull();
    expect(pages()).toEqual(['/dashboard', '/transactions', '/reports', '/unrealized']);
    expect(element.querySelector('[aria-current]')!.getAttribute('href')).toBe('/dashboard');
  });

  it.each([phone, desktop])('at %i px only the dashboard opens while the menu is disabled', async width => {
    const { disabledState, pages, stable } = await render(width);
    disabledState.set(DisabledState.LOADING);
    await stable();
    // Disabled entries stay in the menu but lose their link, which is what null stands for here.
    expect(pages()).toEqual(['/dashboard', null, null, null]);
  });

  it.each([phone, desktop])('at %i px leaves out what needs a completed setup', async width => {
    const { isSetUpCompleted, pages, actions, element, stable, userMenu } = await render(width);
    expect(actions()).toEqual(['', 'app_menu_add']);
    isSetUpCompleted.set(false);
    await stable();
    expect([pages(), actions()]).toEqual([[], []]);
    // With the entries gone, the first link left is the one to the home page, which is the setup
    // until that is completed.
    expect(element.querySelector('a')!.getAttribute('href')).toBe('/setup');
    expect(names(await userMenu())).toEqual(['accountsettings', 'logout']);
  });

  it('gives way to the keyboard', async () => {
    const { hideBottomBar, pages, stable } = await render(phone);
    hideBottomBar.set(true);
    await stable();
    expect(pages()).toEqual([]);
  });

  // The first row has '/members' in its query only, which must not count, not even for an
  // administrator.
  it.each<[string, string, boolean, string[]]>([
    ['/dashboard?from=/members', 'anybody', true, []],
    ['/members', 'an administrator', true, ['app_menu_add_member']],
    ['/members', 'others', false, []],
    ['/clients', 'anybody', false, ['app_menu_add_client']],
  ])('on %s %s can add', async (url, _who, isAdmin, ids) => {
    // Without the calculation and the integration in the list, any button found is one of the two
    // under test.
    const listed = [MainMenuItemId.AddMember, MainMenuItemId.AddClient];
    const { isKorAdmin, actions, stable, element, heard } = await render(
      desktop,
      { mainMenuItemIds: listed },
      url,
    );
    isKorAdmin.set(isAdmin);
    await stable();
    expect(actions()).toEqual(ids);
    // Rows that expect no button have nothing to click, and `heard` then stays empty: its length
    // is 0 or 1, like that of `ids`.
    element.querySelector<HTMLElement>('ui-menu-actions button')?.click();
    expect(heard).toHaveLength(ids.length);
  });

  it('shows every entry of the user menu that a build lists, and closes after a choice', async () => {
    const { userMenu, chat, heard, stable } = await render(phone, {
      userMenuItemIds: Object.values(UserMenuItemId),
      supportChatId: 'chat',
    });
    const entries = await userMenu();
    expect(names(entries)).toEqual([
      'personalaccount',
      'accountsettings',
      'openchatbot',
      'advisory',
      'helpcenter',
      'discord',
      'forum',
      'logout',
    ]);
    entries.at(-1)!.querySelector<HTMLElement>('[role=menuitem]')!.click();
    await stable();
    expect(document.querySelector('.cdk-overlay-pane')).toBeNull();
    // A choice closes the menu, so it is opened again before each one.
    const choose = async (index: number) =>
      (await userMenu())[index]!.querySelector<HTMLElement>('[role=menuitem]')!.click();
    await choose(0);
    // Place 2 in the list above is the chat. It calls the chat service instead of firing an
    // output, and is therefore missing from `heard`.
    await choose(2);
    expect(heard).toEqual(['logout', 'toPersonalAccount']);
    expect(chat.openChat).toHaveBeenCalledTimes(1);
  });

  it('offers the chat only where there is one without a button of its own', async () => {
    const { chat, userMenu, stable } = await render(desktop, { supportChatId: 'chat' });
    expect(names(await userMenu())).toContain('openchatbot');
    // Changes while the menu is open, so the entry has to vanish from the open list.
    chat.visible.set(true);
    await stable();
    // Reads the open menu directly, because `userMenu` would click on its trigger a second time.
    const entries = [...document.querySelectorAll<HTMLElement>('.cdk-overlay-pane ds-dropdown-item')];
    expect(names(entries)).toEqual(['accountsettings', 'helpcenter', 'discord', 'forum', 'logout']);
  });
});
