/*
 * Checks when the load error asks again by itself: once in its default state, and not at all while
 * it loads or when `asksByItself` is off.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceReturnService } from '@core/http/service-return.service';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadErrorComponent } from './load-error.component';

it.each([
  [{}, 1],
  [{ isLoading: true }, 0],
  [{ asksByItself: false }, 0],
])('with %o asks again %i times when the connection is back', (inputs, count) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(LoadErrorComponent);
  // Set before the event, since the handler reads the inputs at the moment the connection returns.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  const refresh = vi.fn();
  fixture.componentInstance.refresh.subscribe(refresh);
  // The component subscribes in its constructor, so it has to exist before this fires.
  TestBed.inject(ServiceReturnService).serviceReturn$.next();
  expect(refresh).toHaveBeenCalledTimes(count);
});
