import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@core/device/phone/fake-phone';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { HistoryService } from './history.service';
import { provideAndroidBackButton } from './provide-android-back-button';

const phone = new FakePhone();

describe('the Back button of Android', () => {
  beforeEach(() => void phone.install('android'));
  afterEach(() => {
    phone.remove();
    vi.unstubAllGlobals();
  });

  it('closes what is open, leaves the app from its first page and goes back from the others', async () => {
    TestBed.configureTestingModule({ providers: [provideAndroidBackButton()] });
    const back = vi.spyOn(TestBed.inject(Location), 'back').mockImplementation(() => undefined);
    const history = TestBed.inject(HistoryService);
    history.setInitialHistoryLength();
    expect(() => history.setInitialHistoryLength(9)).toThrow(
      '"setInitialHistoryLength" has already been called!',
    );

    const close = vi.fn();
    const takeOff = TestBed.inject(ClosableLayersService).add({ close });
    await vi.waitFor(() => expect(phone.emit('App.backButton')).toBe(true));
    expect(close).toHaveBeenCalledOnce();
    takeOff();
    phone.emit('App.backButton');
    await vi.waitFor(() => expect(phone.calls).toEqual([['App.exitApp']]));
    expect(back).not.toHaveBeenCalled();

    // The start counts as two entries even where it has made only one.
    window.history.pushState(null, '', '/first');
    window.history.pushState(null, '', '/second');
    phone.emit('App.backButton');
    expect(back).toHaveBeenCalledOnce();
    expect(phone.calls).toHaveLength(1);

    // Back on the first page: the history is as long as before, and only newer web views know the place in it.
    vi.stubGlobal('navigation', { canGoBack: false });
    phone.emit('App.backButton');
    await vi.waitFor(() => expect(phone.calls).toHaveLength(2));
    expect(back).toHaveBeenCalledOnce();
  });
});
