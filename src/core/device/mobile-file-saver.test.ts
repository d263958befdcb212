import { TestBed } from '@angular/core/testing';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { MobileFileSaver, toFileName } from './mobile-file-saver.service';
import { FakePhone } from './phone/fake-phone';

describe('MobileFileSaver', () => {
  const phone = new FakePhone();
  const blob = new Blob(['a']);
  const write = vi.fn<typeof fetch>();

  function setUp() {
    phone.install('android').calls.length = 0;
    phone.answers = {
      'BlobWriter.get_config': () => ({ base_url: 'http://phone', auth_token: 't' }),
      'Filesystem.getUri': options => ({ uri: `file:///cache/${(options as { path: string }).path}` }),
    };
    write.mockResolvedValue({ status: 204 } as Response);
    vi.stubGlobal('fetch', write);
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
    return { saver: TestBed.inject(MobileFileSaver), messages };
  }

  afterEach(() => {
    phone.remove();
    vi.unstubAllGlobals();
  });

  it('writes the content and shares its address, and leaves the url alone', async () => {
    const { saver, messages } = setUp();
    await saver.save({ blob, url: 'https://a.example', name: '../a.csv' });
    expect(phone.calls.at(-1)).toEqual([
      'Share.share',
      { title: '_a.csv', url: expect.stringMatching(/^file:\/\/\/cache\/file:\/\/\d+\/_a\.csv$/) as string },
    ]);
    expect(write.mock.lastCall?.[1]).toMatchObject({ body: blob });
    expect(phone.calls.map(([name]) => name)).not.toContain('Browser.open');
    expect(messages).toEqual([]);
  });

  it('offers the next file when the sheet of the one before is closed', async () => {
    const { saver, messages } = setUp();
    const sheets: (() => void)[] = [];
    phone.answers['Share.share'] = () => new Promise<void>(close => sheets.push(close));
    const other = new Blob(['other']);
    void saver.save({ blob, name: 'a.csv' });
    void saver.save({ blob: other, name: 'a.csv' });
    await vi.waitFor(() => expect(sheets).toHaveLength(1));
    expect(write.mock.lastCall?.[1]).toMatchObject({ body: blob });
    sheets[0]!();
    await vi.waitFor(() => expect(sheets).toHaveLength(2));
    expect(write.mock.lastCall?.[1]).toMatchObject({ body: other });
    // The other app may read the first one only now.
    expect(new Set(write.mock.calls.map(([address]) => address)).size).toBe(write.mock.calls.length);
    expect(messages).toEqual([]);
  });

  it('waits with the sheet until people are back: from the background the phone opens none', async () => {
    const { saver } = setUp();
    const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    const saved = saver.save({ blob, name: 'a.csv' });
    await vi.waitFor(() => expect(phone.calls.at(-1)?.[0]).toBe('Filesystem.getUri'));
    await new Promise(resolve => setTimeout(resolve));
    expect(phone.calls.at(-1)?.[0]).toBe('Filesystem.getUri');
    isHidden.mockReturnValue(false);
    document.dispatchEvent(new Event('visibilitychange'));
    expect(await saved).toBe(true);
    expect(phone.calls.at(-1)?.[0]).toBe('Share.share');
  });

  it('starts one download after the other in a browser', async () => {
    const { saver } = setUp();
    phone.remove();
    vi.useFakeTimers();
    URL.createObjectURL = () => 'blob:1';
    const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    void saver.save({ blob, name: 'a.csv' });
    void saver.save({ blob, name: 'b.csv' });
    await vi.advanceTimersByTimeAsync(900);
    expect(download).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(100);
    expect(download).toHaveBeenCalledTimes(2);
    vi.useRealTimers();
  });

  it('tells of a failure, but not of a share sheet that was closed', async () => {
    const { saver, messages } = setUp();
    expect(await saver.save({ blob, name: 'a.csv' })).toBe(true);
    phone.answers['Share.share'] = () => {
      throw new Error('Share canceled');
    };
    expect(await saver.save({ blob, name: 'a.csv' })).toBe(false);
    expect(messages).toEqual([]);
    phone.answers['Filesystem.getUri'] = () => {
      throw new Error('full');
    };
    expect(await saver.save({ blob, name: 'a.csv' })).toBe(false);
    expect(messages).toEqual(['error.somethingWentWrong']);
  });

  it.each([
    ['Report 2024.pdf', 'Report 2024.pdf'],
    ['../../etc/x', '_.._etc_x'],
    ['a\\b\n.csv', 'a_b_.csv'],
    ['..', 'file'],
  ])('%j is saved as %j', (name, fileName) => expect(toFileName(name)).toBe(fileName));
});
