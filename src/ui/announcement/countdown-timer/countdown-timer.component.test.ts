import { TestBed } from '@angular/core/testing';
import { CountdownTimerComponent } from './countdown-timer.component';

describe('CountdownTimerComponent', () => {
  beforeEach(() => void vi.useFakeTimers({ now: new Date('2024-11-29T08:00:00Z') }));
  afterEach(() => void vi.useRealTimers());

  function render(validUntil: unknown) {
    const fixture = TestBed.createComponent(CountdownTimerComponent);
    fixture.componentRef.setInput('validUntil', validUntil);
    return () => {
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).textContent.replace(/\s/g, '');
    };
  }

  it.each([
    [new Date('2024-11-30T10:03:04.900Z'), '01D02H03M04S'],
    ['2025-03-29T09:00:00+01:00', '120D00H00M00S'],
    ['2024-11-29T09:00:00+01:00', '00D00H00M00S'],
    ['2024-11-28', '00D00H00M00S'],
    [undefined, '00D00H00M00S'],
  ])('shows the time until %s', (validUntil, text) => expect(render(validUntil)()).toBe(text));

  it('counts down and stays at zero', () => {
    const text = render('2024-11-29T08:00:02Z');
    expect(text()).toBe('00D00H00M02S');
    vi.advanceTimersByTime(1000);
    expect(text()).toBe('00D00H00M01S');
    vi.advanceTimersByTime(5000);
    expect(text()).toBe('00D00H00M00S');
  });

  it('reports a text that is no date', () => {
    const error = vi.spyOn(console, 'error').mockReturnValue();
    expect(render('soon')()).toBe('00D00H00M00S');
    expect(error).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Invalid date format'), 'soon');
  });
});
