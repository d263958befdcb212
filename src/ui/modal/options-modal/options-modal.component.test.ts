/*
 * Opens the options modal through the real ModalService, clicks one of its buttons and compares
 * what the opener hears with an expected list. A choice gives a submit with the new value and then
 * a close without data; the icon gives a cancel alone.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { ModalEvent } from '../modal-event';
import { ModalService } from '../modal.service';
import type { OptionsModalData } from './options-modal.component';
import { OptionsModalComponent } from './options-modal.component';

const options = [
  { label: 'a', value: 1 },
  { label: 'b', value: 2 },
];

it.each([
  ['another option', 1, ['submit 2', 'close undefined']],
  ['the chosen option', 0, ['submit 1', 'close undefined']],
  ['none, by the icon', -1, ['cancel undefined']],
])('lets the user choose %s', (_name, index, expected) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const events: ModalEvent<OptionsModalData>[] = [];
  const ref = TestBed.inject(ModalService).open(OptionsModalComponent, { options, selectedOptionValue: 1 });
  ref.fromModal$.subscribe(event => events.push(event));
  TestBed.tick();
  const buttons = document.querySelectorAll<HTMLElement>('ui-options-modal button');
  // The icon's button comes first in the document, so the options start one further on: index -1
  // clicks button 0, and index 1 clicks button 2, whose value is 2.
  buttons[index + 1]!.click();
  vi.advanceTimersByTime(100);
  vi.useRealTimers();
  expect(events.map(({ action, data }) => `${action} ${String(data?.selectedOptionValue)}`)).toEqual(
    expected,
  );
});
