import { FakePhone } from './phone/fake-phone';
import { followTextSize } from './text-size';

/** Tells the size of text that each watched line would have. */
function follow(platform: 'ios' | 'android' | null) {
  const reports: ((height: number) => void)[] = [];
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(report: (entries: { contentRect: { height: number } }[]) => void) {
        reports.push(height => report([{ contentRect: { height } }]));
      }
      observe(): void {}
    },
  );
  const phone = new FakePhone();
  if (platform) phone.install(platform);
  followTextSize();
  phone.remove();
  return reports;
}

describe('followTextSize', () => {
  const root = document.documentElement;
  afterEach(() => {
    vi.unstubAllGlobals();
    root.removeAttribute('style');
  });

  it.each([
    [16, false],
    [20.8, true],
  ])('a line of %d px counts as large: %s', (height, isLarge) => {
    follow('android')[0]?.(height);
    expect(root.classList.contains('large-text')).toBe(isLarge);
  });

  it('tells styles by how much Android exceeds their sizes', () => {
    follow('android')[1]?.(32);
    expect(root.style.getPropertyValue('--text-zoom')).toBe('2');
  });

  it.each([
    [17, '100%'],
    [34, '200%'],
    [14, '100%'],
    [53, '200%'],
  ])('iOS draws the page as its text of %d px', (height, size) => {
    follow('ios')[2]?.(height);
    expect(root.style.fontSize).toBe(size);
  });

  it('leaves the size to Android and to browsers, which enlarge text by themselves', () => {
    expect([follow('android').length, follow(null).length]).toEqual([2, 2]);
  });
});
