import { CacheService } from './cache.service';

class Owner extends CacheService {}

describe('CacheService', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('is valid from a validation until an invalidation or until the caches are cleared', () => {
    const owner = new Owner();
    const cache = owner.createCache('settings');
    const other = owner.createCache('languages');
    expect(cache.isValid()).toBe(false);
    cache.validate();
    expect([cache.isValid(), owner.createCache('settings').isValid(), other.isValid()]).toEqual([
      true,
      true,
      false,
    ]);
    cache.invalidate();
    expect(cache.isValid()).toBe(false);
    cache.validate();
    owner.clearCaches();
    expect(cache.isValid()).toBe(false);
  });

  it('tells its own listeners before invalidate() returns, and nobody when the caches are cleared', () => {
    const owner = new Owner();
    const heard: string[] = [];
    owner
      .createCache('data')
      .onInvalidate()
      .subscribe(() => heard.push('data'));
    owner
      .createCache('other')
      .onInvalidate()
      .subscribe(() => heard.push('other'));
    new Owner().createCache('data').invalidate();
    owner.clearCaches();
    expect(heard).toEqual([]);
    owner.createCache('data').invalidate();
    expect(heard).toEqual(['data']);
  });

  it('ticks at each lifetime while it is in use and somebody listens, and stays valid meanwhile', () => {
    const cache = new Owner().createCache('data', 1000);
    cache.validate();
    let ticks = 0;
    const subscription = cache.onInvalidate().subscribe(() => ticks++);
    vi.advanceTimersByTime(2500);
    expect(ticks).toBe(0);
    cache.use();
    vi.advanceTimersByTime(2000);
    expect([ticks, cache.isValid()]).toEqual([2, true]);
    cache.release();
    vi.advanceTimersByTime(2000);
    expect(ticks).toBe(2);
    cache.use();
    subscription.unsubscribe();
    vi.advanceTimersByTime(5000);
    expect(ticks).toBe(2);
  });
});
