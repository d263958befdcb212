import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { reauthIntegrationResolver } from './dashboard.resolvers';

it.each([
  ['of ours', 'banner.failed', false, ['It failed']],
  ['of a stranger', 'Call us', false, ['Something went wrong']],
  ['for a group of texts', 'banner', false, ['Something went wrong']],
  ['that was read before', 'banner.failed', true, []],
])('after a failed renewal tells a message %s', (_, message, isHistoryStep, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  TestBed.inject(TranslateService).setTranslation('en', {
    banner: { failed: 'It failed' },
    error: { somethingWentWrong: 'Something went wrong' },
  });
  vi.spyOn(TestBed.inject(NavigationService), 'isHistoryStep').mockReturnValue(isHistoryStep);
  const messages: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
  const route = { queryParams: { reauthStatus: 'error', message } } as unknown as ActivatedRouteSnapshot;
  TestBed.runInInjectionContext(() => reauthIntegrationResolver(route));
  expect(messages).toEqual(expected);
});
