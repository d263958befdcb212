import { TestBed } from '@angular/core/testing';
import { Breakpoint } from '@core/vocabulary/layout';
import { BreakpointService } from './breakpoint.service';

describe('BreakpointService', () => {
  afterEach(() => void vi.useRealTimers());

  it.each([
    [400, Breakpoint.Phone, true],
    [401, Breakpoint.Phablet, true],
    [1024, Breakpoint.TabletLg, true],
    [1025, Breakpoint.DesktopMd, false],
    [1400, Breakpoint.DesktopLg, false],
    [2500, Breakpoint.DesktopXl, false],
  ])('puts a width of %i into %i', (width, breakpoint, isMobile) => {
    expect(BreakpointService.windowSizeToBreakpoint(width)).toBe(breakpoint);
    expect(BreakpointService.isMobile(breakpoint)).toBe(isMobile);
  });

  it('follows the window after each burst of resize events', () => {
    vi.useFakeTimers();
    const resize = (width: number) => {
      window.innerWidth = width;
      window.dispatchEvent(new Event('resize'));
    };
    resize(1000);
    const service = TestBed.inject(BreakpointService);
    const seen: [string, unknown][] = [];
    service.isMobile$.subscribe(isMobile => seen.push(['mobile', isMobile]));
    service.windowWidth$.subscribe(width => seen.push(['width', width]));
    resize(1300);
    vi.advanceTimersByTime(50);
    resize(500);
    vi.advanceTimersByTime(200);
    expect(seen).toEqual([
      ['mobile', true],
      ['width', 1000],
      ['width', 500],
      ['mobile', true],
    ]);
    expect(
      [Breakpoint.Phone, Breakpoint.Phablet, Breakpoint.TabletMd].map(step =>
        service.isWindowBiggerOrEqual(step),
      ),
    ).toEqual([true, true, false]);
  });
});
