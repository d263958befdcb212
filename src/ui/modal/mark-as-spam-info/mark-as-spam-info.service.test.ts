import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { LinkOpener } from '@core/device/link-opener';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalEventAction } from '../modal-event';
import type { ModalOverlayRef } from '../modal-overlay-ref';
import { ModalService } from '../modal.service';
import { MarkAsSpamInfoService } from './mark-as-spam-info.service';

describe('MarkAsSpamInfoService', () => {
  const panels: ModalOverlayRef<void, void>[] = [];
  const marked: string[] = [];
  let request: (id: string, isSpam?: boolean) => void;

  beforeEach(() => {
    panels.length = marked.length = 0;
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: LinkOpener, useValue: {} }],
    });
    const modalService = TestBed.inject(ModalService);
    const openLazy = modalService.openLazy.bind(modalService);
    // The panel never gets past loading: the test answers for it.
    vi.spyOn(modalService, 'openLazy').mockImplementation(() => {
      const panel = openLazy<void, void>(() => new Promise(() => undefined));
      panels.push(panel);
      return panel as ModalOverlayRef;
    });
    const service = TestBed.inject(MarkAsSpamInfoService);
    const markAsSpamAction = { next: ({ assetIds }: { assetIds: string[] }) => marked.push(...assetIds) };
    request = (id, isSpam = true) =>
      service.markAsSpamEvent$.next({ markAsSpamAction, markAsSpamParams: { assetIds: [id], isSpam } });
  });
  afterEach(() => TestBed.inject(SessionEndService).sessionEnd$.next());

  const submit = () => panels.at(-1)!.fromModal$.next({ action: ModalEventAction.SUBMIT });

  it('marks once per confirmation and drops what comes while it asks', () => {
    request('a');
    request('b');
    expect([panels.length, marked]).toEqual([1, []]);
    submit();
    submit();
    request('c');
    panels[0]!.close();
    expect(marked).toEqual(['a']);

    request('d');
    panels[1]!.close();
    expect([panels.length, marked]).toEqual([2, ['a']]);
  });

  it('does not ask to take a mark away, nor those who know', () => {
    request('a', false);
    TestBed.inject(LocalStorageService).skipSpamInfoWriteEvent$.next(true);
    request('b');
    expect([panels.length, marked]).toEqual([0, ['a', 'b']]);
  });
});
