import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FileSaver } from '@core/device/file-saver';
import { ErrorService } from '@core/errors/error.service';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { FileDownloadService } from './file-download.service';

it.each([
  ['{"message":"This report was deleted"}', 'This report was deleted'],
  ['<html>', 'error.somethingWentWrong'],
])('a refused download that brings %s tells "%s"', async (body, text) => {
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
    .flush(Object.assign(new Blob([body]), { text: () => Promise.resolve(body) }), {
      status: 410,
      statusText: 'Gone',
    });
  expect(TestBed.inject(ErrorService).getErrorMessage(await failure)).toBe(text);
});
