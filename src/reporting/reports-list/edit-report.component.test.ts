import { TestBed } from '@angular/core/testing';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { TaxReport } from '@data/tax/reports/tax-report';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalService } from '@ui/modal/modal.service';
import { Subject } from 'rxjs';
import { EditReportComponent } from './edit-report.component';

const report = { taxReportId: 'r1', title: 'Old title', baseAsset: { sign: '€' } } as TaxReport;

describe('reporting-edit-report', () => {
  function open() {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const data = { editReport: vi.fn(), deleteReport: vi.fn() };
    const answer$ = new Subject<null>();
    data.editReport.mockReturnValue(answer$);
    data.deleteReport.mockReturnValue(answer$);
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: ReportDataService, useValue: data }],
    });
    const { overlay } = TestBed.inject(ModalService).open(EditReportComponent, { report });
    const host = overlay.overlayElement;
    const see = async () => {
      TestBed.tick();
      await new Promise(resolve => setTimeout(resolve));
      return host.textContent;
    };
    const type = async (text: string) => {
      await see();
      const field = host.querySelector('input')!;
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await see();
      return field;
    };
    const pressEnter = (target: Element) =>
      target.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }));
    const button = (text: string) =>
      [...host.querySelectorAll('button')].find(each =>
        `${each.ariaLabel}${each.textContent}`.includes(text),
      )!;
    return { data, answer$, host, see, type, pressEnter, button };
  }

  it('sends a changed title that is none too short, and keeps it when that fails', async () => {
    const { data, answer$, see, type, pressEnter, button } = open();
    await see();
    expect(button('action.save').disabled).toBe(true);
    pressEnter(await type(' '));
    expect(data.editReport).not.toHaveBeenCalled();
    const field = await type('New title');
    pressEnter(field);
    expect(data.editReport).toHaveBeenCalledExactlyOnceWith('r1', 'New title');
    answer$.error({ error: { message: 'Title is taken' } });
    expect([(await see())?.includes('Title is taken'), field.value]).toEqual([true, 'New title']);
  });

  it('deletes by its button alone, once the word is typed', async () => {
    const { data, see, type, pressEnter, button } = open();
    await type('New title');
    button('editReport.deleteButton').click();
    await type('editreport.checktextdelete');
    expect(button('editReport.deleteButton').disabled).toBe(true);
    pressEnter(await type('editReport.checkTextDelete'));
    await see();
    expect([data.editReport.mock.calls, data.deleteReport.mock.calls]).toEqual([[], []]);
    button('editReport.deleteButton').click();
    expect(data.deleteReport).toHaveBeenCalledExactlyOnceWith('r1');
  });
});
