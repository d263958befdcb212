import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { environment, environmentRecord } from '@core/environment/environment';
import { Breakpoint } from '@core/vocabulary/layout';
import { BehaviorSubject } from 'rxjs';
import { DebugInfoComponent } from './debug-info.component';

function render(showDebugInfo?: 'window' | 'console') {
  const breakpoint$ = new BehaviorSubject(Breakpoint.TabletMd);
  const info = vi.spyOn(console, 'info').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      { provide: environment, useValue: { ...environmentRecord, showDebugInfo } },
      { provide: BreakpointService, useValue: { breakpoint$ } },
    ],
  });
  const fixture = TestBed.createComponent(DebugInfoComponent);
  breakpoint$.next(Breakpoint.Phone);
  fixture.detectChanges();
  return { text: (fixture.nativeElement as HTMLElement).textContent.trim(), logged: info.mock.calls.flat() };
}

afterEach(() => void vi.restoreAllMocks());

it.each([
  ['window', /^Phone \(400\) \| Current window size \d+px \| UserAgent \w+/, []],
  ['console', /^$/, ['TabletMd (768)', 'Phone (400)']],
  [undefined, /^$/, []],
] as const)('with showDebugInfo %s', (mode, text, logged) => {
  const result = render(mode);
  expect(result.text).toMatch(text);
  expect(result.logged).toEqual(logged);
});
