import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FileSaver } from '@core/device/file-saver';
import { ErrorService } from '@core/errors/error.service';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { FileDownloadService } from './file-download.service';

it.each([
  [410, 'application/json', '{"message":"This report was deleted"}', 'This report was deleted'],
  [410, 'text/html', '<html>', 'error.somethingWentWrong'],
  [200, 'text/html;charset=utf-8', '<html>', 'error.somethingWentWrong'],
  [200, 'application/pdf', '', 'error.somethingWentWrong'],
  [204, '', null, 'error.somethingWentWrong'],
])('a download that ends with %i, %s and "%s" tells "%s"', async (status, type, body, text) => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: FileSaver, useValue: {} },
    ],
  });
  const failure = firstValueFrom(TestBed.inject(FileDownloadService).fetch('/x')).catch(
    (error: unknown) => error,
  );
  TestBed.inject(HttpTestingController)
    .expectOne('/x')
    // The test's browser can't read files this way.
    .flush(
      body === null ? null : Object.assign(new Blob([body], { type }), { text: () => Promise.resolve(body) }),
      {
        status,
        statusText: 'Ended',
      },
    );
  expect(TestBed.inject(ErrorService).getErrorMessage(await failure)).toBe(text);
});
