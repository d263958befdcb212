import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@core/device/phone/fake-phone';
import { provideTranslateService } from '@ngx-translate/core';
import { FileUploadComponent } from './file-upload.component';

@Component({
  imports: [FileUploadComponent],
  template: `
    <ui-file-upload
      accept=".xlsx,.csv"
      [files]="files()"
      [singleFileOnly]="single()"
      [disabled]="disabled()"
      (selectFile)="log.push(names($event))"
      (removeFile)="log.push('-' + $event.name)"
    />
  `,
})
class Page {
  readonly files = signal<File[] | null>(null);
  readonly single = signal(false);
  readonly disabled = signal(false);
  readonly log: string[] = [];

  names(files: File | File[]): string {
    return files instanceof File ? files.name : `[${files.map(({ name }) => name).join()}]`;
  }
}

const toFiles = (names: string) => Array.from(names, name => new File(['x'], name));

function render(setUp?: (page: Page) => void) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  setUp?.(page);
  fixture.detectChanges();
  const root = fixture.nativeElement as HTMLElement;
  const chooser = root.querySelector('input')!;
  const area = chooser.parentElement!;
  const send = (event: Event, data: object, target: Element = area) => {
    target.dispatchEvent(Object.assign(event, data));
    fixture.detectChanges();
    return event;
  };
  const cancelable = { bubbles: true, cancelable: true };
  return {
    page,
    root,
    choose: (names: string) => {
      Object.defineProperty(chooser, 'files', { value: toFiles(names), configurable: true });
      send(new Event('change'), {}, chooser);
    },
    drop: (names: string) => {
      const files = toFiles(names).map(file => ({ kind: 'file', getAsFile: () => file }));
      const items = [{ kind: 'string', getAsFile: () => null }, ...files];
      return send(new Event('drop', cancelable), { dataTransfer: { items } });
    },
    dragOver: (target = area) => send(new Event('dragover', cancelable), {}, target),
    leaveTo: (relatedTarget: Element) => send(new Event('dragleave', cancelable), { relatedTarget }),
    remove: (index: number) => {
      root.querySelectorAll<HTMLElement>('li button')[index]!.click();
      fixture.detectChanges();
    },
    shown: () => [...root.querySelectorAll('li')].map(row => row.textContent.trim().charAt(0)).join(''),
    isPromptShown: () => !!root.querySelector('ds-icon-cloud-upload'),
  };
}

describe('ui-file-upload', () => {
  it('replaces the list by chosen files and adds dropped ones to it', () => {
    const { page, choose, drop, remove, shown } = render();
    choose('a');
    drop('bc');
    drop('');
    remove(1);
    choose('a');
    choose('');
    expect(page.log).toEqual(['[a]', '[a,b,c]', '[a,b,c]', '-b', '[a]']);
    expect(shown()).toBe('a');
  });

  it('holds one file in single mode, and tells the form when a drop of several takes it away', () => {
    const { page, choose, drop, shown } = render(({ single }) => single.set(true));
    choose('ab');
    drop('c');
    drop('de');
    drop('fg');
    expect([page.log, shown()]).toEqual([['a', 'c', '-c'], '']);
  });

  it('shares the list of its form', () => {
    const files = toFiles('ab');
    const { remove, shown } = render(page => page.files.set(files));
    remove(0);
    expect([files.length, shown()]).toEqual([1, 'b']);
  });

  it('takes no files while it is disabled', () => {
    const { page, drop } = render(({ disabled }) => disabled.set(true));
    expect(drop('a').defaultPrevented).toBe(true);
    expect(page.log).toEqual([]);
  });

  it('shows the prompt over the list until the pointer leaves the area', () => {
    const { root, choose, dragOver, leaveTo, isPromptShown } = render();
    choose('a');
    expect(isPromptShown()).toBe(false);
    dragOver();
    leaveTo(root.querySelector('li')!);
    expect(isPromptShown()).toBe(true);
    leaveTo(document.body);
    expect(isPromptShown()).toBe(false);
  });

  it('keeps files that are dropped beside it from replacing the app', () => {
    const { dragOver } = render();
    expect(dragOver(document.body).defaultPrevented).toBe(true);
  });

  it('names the type of CSV files only in the app on Android, which does not find all by their ending', () => {
    const accepted = () => render().root.querySelector('input')!.accept;
    expect(accepted()).toBe('.xlsx,.csv');
    const phone = new FakePhone().install('android');
    TestBed.resetTestingModule();
    expect(accepted()).toBe('.xlsx,.csv,text/csv');
    phone.remove();
  });
});
