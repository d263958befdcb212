/*
 * Opens the sidebar through the real ModalService, ticks the box and presses one of the two footer
 * buttons. Modal messages and storage events go into one log, so the test checks their order as
 * well as their presence.
 */
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { LinkOpener } from '@core/device/link-opener';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalService } from '../modal.service';
import { MarkAsSpamInfoSidebarComponent } from './mark-as-spam-info-sidebar.component';

it.each([
  ['footer button[type=submit]', ['submit', 'skip true', 'close']],
  ['footer button[type=button]', ['close']],
])('remembers the ticked box only when the user goes on: %s', (button, expected) => {
  // Must precede the opening, so that timers started by the dialog can be run by hand below.
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: LinkOpener, useValue: {} }],
  });
  const log: string[] = [];
  TestBed.inject(LocalStorageService).skipSpamInfoWriteEvent$.subscribe(skip => log.push(`skip ${skip}`));
  const ref = TestBed.inject(ModalService).open(MarkAsSpamInfoSidebarComponent);
  ref.fromModal$.subscribe(({ action }) => log.push(action));
  // Renders the dialog; before this its checkbox and buttons cannot be found.
  TestBed.tick();
  document.querySelector<HTMLElement>('ds-checkbox')!.click();
  document.querySelector<HTMLElement>(button)!.click();
  vi.advanceTimersByTime(100);
  vi.useRealTimers();
  expect(log).toEqual(expected);
});
