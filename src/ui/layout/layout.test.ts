/*
 * Checks when the app banner shows, and which offsets the bars and sticky panels get from it and
 * from the phone's status bar. Screen width, user agent and build are faked before the services
 * are created, and emitted values are collected in arrays, so the tests see how often a stream
 * fires as well as what it says. The last table checks getTopInset by itself, without Angular.
 */
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { FakePhone } from '@core/device/phone/fake-phone';
import { environment, environmentRecord } from '@core/environment/environment';
import { MobileAppBannerService } from './mobile-app-banner/mobile-app-banner.service';
import { getTopInset } from './top-insets';
import { TopPositionService } from './top-position.service';

const android = 'Mozilla/5.0 (Linux; Android 14)';

/**
 * Storage is emptied first, since a banner closed in an earlier test would stay hidden. The spies
 * must stand before the first inject, so that services created there meet the faked window.
 */
function setUp(platform: 'web' | 'mobile', width: number, userAgent: string) {
  localStorage.clear();
  vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  TestBed.configureTestingModule({
    providers: [{ provide: environment, useValue: { ...environmentRecord, platform } }],
  });
  const service = TestBed.inject(MobileAppBannerService);
  const visible: boolean[] = [];
  service.visible$.subscribe(value => visible.push(value));
  return { service, visible };
}

describe('app banner', () => {
  afterEach(() => void vi.restoreAllMocks());

  it.each([
    ['web', 390, android, true],
    ['web', 1280, android, false],
    ['web', 390, 'Mozilla/5.0 (iPhone)', false],
    ['mobile', 390, android, false],
  ] as const)('%s build, %i px, %s: %s', (platform, width, userAgent, isVisible) => {
    // One value per subscription: the banner does not flicker while its sources start.
    expect(setUp(platform, width, userAgent).visible).toEqual([isVisible]);
  });

  it('stays away once closed, also after a sign-out', () => {
    const { service, visible } = setUp('web', 390, android);
    service.hide();
    TestBed.inject(LocalStorageService).userStorageClearEvent$.next();
    // The list is true, then false from hide(). A clearing that touched the flag would add a third
    // value, because visible$ does not filter repeats.
    expect(visible.at(-1)).toBe(false);
    expect(visible).toHaveLength(2);
  });

  // The web row sees the banner, hence 160. A phone build has no banner, so its rows are 63 + 0
  // and 63 + 24 = 87.
  it.each([
    ['web', '0px', 160],
    ['mobile', '0px', 63],
    ['mobile', '24px', 87],
  ] as const)(
    'panels of the %s build below %s stick at %i px, whatever the banner does',
    (platform, bar, px) => {
      const phone = platform === 'mobile' ? new FakePhone().install('android') : null;
      // Registered at once, so the fake phone is removed even if an expectation below fails.
      onTestFinished(() => phone?.remove());
      vi.spyOn(window, 'getComputedStyle').mockReturnValue({
        getPropertyValue: (name: string) => (name === '--safe-area-top' ? bar : ''),
      } as CSSStyleDeclaration);
      const { service } = setUp(platform, 390, android);
      const positions: number[] = [];
      TestBed.inject(TopPositionService).topPositionClass$.subscribe(position => positions.push(position));
      // Comes after the subscription on purpose: the position was taken with the banner visible,
      // and hiding it must not emit a second one.
      service.hide();
      expect(positions).toEqual([px]);
    },
  );
});

// The flags are island, notch and native iOS. The plain iPhone lists its height twice because
// barPadding and reservedHeight both contain it: 84px for an inset of 20px, 64px once the inset is
// 0.
it.each([
  ['island', [true, false, true], 'pt-[50px] h-[114px]'],
  ['notch', [false, true, true], 'pt-[35px] h-[98px]'],
  [
    'plain iPhone',
    [false, false, true],
    'pt-[min(20px,env(safe-area-inset-top))] h-[calc(64px+min(20px,env(safe-area-inset-top)))] h-[calc(64px+min(20px,env(safe-area-inset-top)))]',
  ],
] as const)('keeps bars clear of the status bar: %s', (_phone, [island, notch, ios], classes) => {
  const { barPadding, reservedHeight } = getTopInset(island, notch, ios);
  expect(`${barPadding} ${reservedHeight}`).toBe(classes);
});
