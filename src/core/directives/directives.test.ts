import { Component, output, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { LinkOpener } from '@core/device/link-opener';
import { FakePhone } from '@core/device/phone/fake-phone';
import { ImpactStyle } from '@core/device/phone/haptics';
import { TextCopier } from '@core/device/text-copier';
import { environment, environmentRecord } from '@core/environment/environment';
import { provideTranslateService } from '@ngx-translate/core';
import { ClickStopPropagationDirective } from './click-stop-propagation.directive';
import { CopyToClipboardDirective } from './copy-to-clipboard.directive';
import { ExternalLinkDirective } from './external-link.directive';
import { InfiniteScrollDirective } from './infinite-scroll.directive';
import { LockedWhileDirective } from './locked-while.directive';
import { MobilePhysicalFeedbackDirective } from './mobile-physical-feedback.directive';
import { TrimInputDirective } from './trim-input.directive';

@Component({ selector: 'test-button', template: '' })
class ButtonComponent {
  readonly handleClick = output();
  readonly selectionChange = output<string>();
}

@Component({
  imports: [
    ButtonComponent,
    ClickStopPropagationDirective,
    CopyToClipboardDirective,
    ExternalLinkDirective,
    InfiniteScrollDirective,
    LockedWhileDirective,
    MobilePhysicalFeedbackDirective,
    ReactiveFormsModule,
    TrimInputDirective,
  ],
  template: `
    <div appInfiniteScroll (bottomReached)="log.push('bottom')">
      <button clickStopPropagation [stopCondition]="on()" copyToClipboard="bc1">Copy</button>
      <button id="save" [lockedWhile]="isSaving()" (click)="log.push('save')">Save</button>
      <a externalLink="https://a.example" linkTarget="_blank" clickStopPropagation>a</a>
      <a class="around" externalLink="https://b.example" tabindex="-1"><button>b</button></a>
    </div>
    <input [trimInput]="pattern()" [trimEnabled]="on()" [formControl]="control" />
    <test-button mobilePhysicalFeedback />
    <test-button mobilePhysicalFeedback feedbackOnEvent="selectionChange" [impactStyle]="medium" />
  `,
})
class PageComponent {
  readonly on = signal(true);
  readonly isSaving = signal(false);
  readonly pattern = signal<RegExp | ''>('');
  readonly control = new FormControl('');
  readonly log: string[] = [];
  readonly medium = ImpactStyle.Medium;
}

function open(platform: 'web' | 'mobile') {
  const device = { open: vi.fn(), copy: vi.fn(() => Promise.resolve(true)) };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: environment, useValue: { ...environmentRecord, platform } },
      { provide: LinkOpener, useValue: device },
      { provide: TextCopier, useValue: device },
    ],
  });
  const fixture = TestBed.createComponent(PageComponent);
  fixture.detectChanges();
  const page = fixture.nativeElement as HTMLElement;
  return {
    ...device,
    fixture,
    page: fixture.componentInstance,
    find: (css: string) => page.querySelector<HTMLElement>(css)!,
  };
}

describe('directives', () => {
  it('clickStopPropagation and copyToClipboard', async () => {
    const { copy, fixture, page, find } = open('web');
    find('div').addEventListener('click', () => page.log.push('row'));
    find('button').click();
    expect(page.log).toEqual([]);
    page.on.set(false);
    fixture.detectChanges();
    find('button').click();
    expect(page.log).toEqual(['row']);
    expect(copy).toHaveBeenCalledWith('bc1');
    const announcement = () => document.querySelector('.cdk-live-announcer-element')?.textContent;
    await vi.waitFor(() => expect(announcement()).toBe('copyable.copied'));
  });

  it('lockedWhile: a locked button does nothing, but keeps the focus that it has', () => {
    const { fixture, page, find } = open('web');
    document.body.append(find('div'));
    const save = document.querySelector<HTMLButtonElement>('#save')!;
    const lock = (isLocked: boolean) => {
      page.isSaving.set(isLocked);
      fixture.detectChanges();
      save.click();
      return [save.disabled, save.ariaDisabled, page.log.length];
    };
    save.focus();
    expect(lock(true)).toEqual([false, 'true', 0]);
    expect(lock(false)).toEqual([false, null, 1]);
    save.blur();
    expect(lock(true)).toEqual([true, 'true', 1]);
  });

  it('externalLink: a link in a browser, the in-app browser on the phone', () => {
    const web = open('web');
    expect(web.find('a').outerHTML).toMatch(/href="https:\/\/a.example" target="_blank"/);
    web.find('a').addEventListener('click', event => event.preventDefault());
    web.find('a').click();
    expect(web.open).not.toHaveBeenCalled();

    TestBed.resetTestingModule();
    const phone = open('mobile');
    expect(phone.find('a').hasAttribute('href')).toBe(false);
    phone.find('a').click();
    expect(phone.open).toHaveBeenCalledWith('https://a.example');
  });

  it.each(['web', 'mobile'] as const)('externalLink around a button: one stop for Tab (%s)', platform => {
    const { find } = open(platform);
    expect(find('.around').tabIndex).toBe(-1);
    const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
    find('.around button').dispatchEvent(enter);
    expect(enter.defaultPrevented).toBe(false);
  });

  it('mobilePhysicalFeedback hears the outputs of the component it stands on', async () => {
    const device = new FakePhone().install('ios');
    const { fixture } = open('mobile');
    const [plain, select] = fixture.debugElement
      .queryAll(element => element.name === 'test-button')
      .map(element => element.componentInstance as ButtonComponent);
    plain!.handleClick.emit();
    select!.handleClick.emit();
    select!.selectionChange.emit('a');
    await vi.waitFor(() =>
      expect(device.calls).toEqual([
        ['Haptics.impact', { style: 'LIGHT' }],
        ['Haptics.impact', { style: 'MEDIUM' }],
      ]),
    );
    device.remove();
  });

  it('trimInput: the form only sees the trimmed text', () => {
    const { fixture, page, find } = open('web');
    const seen: (string | null)[] = [];
    page.control.valueChanges.subscribe(value => seen.push(value));
    const type = (value: string) => {
      Object.assign(find('input'), { value });
      find('input').dispatchEvent(new Event('input', { bubbles: true }));
    };
    type(' 0x ab\u200b ');
    type('  ');
    page.pattern.set(/-/g);
    fixture.detectChanges();
    type('123-456');
    page.on.set(false);
    fixture.detectChanges();
    type(' 0x');
    expect(seen).toEqual(['0x ab', '', '123456', ' 0x']);
  });

  it('appInfiniteScroll asks once for each rest near the end', () => {
    vi.useFakeTimers();
    const { fixture, page } = open('web');
    const size = { clientHeight: 200, scrollHeight: 1000, scrollTop: 599 };
    for (const name of Object.keys(size) as (keyof typeof size)[]) {
      vi.spyOn(document.documentElement, name, 'get').mockImplementation(() => size[name]);
    }
    const scroll = (scrollTop: number) => {
      size.scrollTop = scrollTop;
      window.dispatchEvent(new Event('scroll'));
      window.dispatchEvent(new Event('scroll'));
      vi.advanceTimersByTime(100);
      return page.log.length;
    };
    expect([599, 600, 700, 100].map(scroll)).toEqual([0, 1, 2, 2]);
    fixture.destroy();
    expect(scroll(700)).toBe(2);
    vi.restoreAllMocks();
    vi.useRealTimers();
  });
});
