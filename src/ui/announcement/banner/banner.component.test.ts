import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { LinkOpener } from '@core/device/link-opener';
import type { Announcement } from '@data/dashboard/announcements/announcement';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { provideTranslateService } from '@ngx-translate/core';
import { BannerComponent } from './banner.component';

const announcement: Announcement = { id: 1, title: 'Title', subTitle: 'Subtitle', buttonText: 'Go' };

function render(changes: Partial<Announcement>) {
  const linkOpener = { open: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideRouter([{ path: '**', component: BannerComponent }]),
      { provide: LinkOpener, useValue: linkOpener },
    ],
  });
  const fixture = TestBed.createComponent(BannerComponent);
  fixture.componentRef.setInput('announcement', { ...announcement, ...changes });
  fixture.detectChanges();
  const buttonClick = vi.fn();
  fixture.componentInstance.buttonClick.subscribe(buttonClick);
  const view = fixture.nativeElement as HTMLElement;
  return {
    banner: fixture.componentInstance,
    button: view.querySelector('button')!,
    view,
    buttonClick,
    linkOpener,
  };
}

describe('BannerComponent', () => {
  it('opens an outside link outside the app', () => {
    const { button, linkOpener, buttonClick } = render({
      link: { link: 'https://a.example/b', linkType: 'external' },
    });
    button.click();
    expect(linkOpener.open).toHaveBeenCalledExactlyOnceWith('https://a.example/b');
    expect(buttonClick).not.toHaveBeenCalled();
  });

  it.each([
    [undefined, '/transactions'],
    [{ label: ['a', 'b'] }, '/transactions?label=a&label=b'],
  ])('opens a page of the app with the query %j', async (linkQueryParams, url) => {
    const { button } = render({ link: { link: '/transactions', linkType: 'internal', linkQueryParams } });
    button.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));
  });

  it('tells its owner about a button without a link', () => {
    const { button, buttonClick } = render({});
    button.click();
    expect(buttonClick).toHaveBeenCalledOnce();
  });

  it('has neither button nor close button when there is nothing to press', () => {
    expect(render({ buttonText: '', isCloseable: false }).view.querySelector('button')).toBeNull();
  });

  it.each([
    ['GIFT', DsIconType.GIFT],
    ['academic cap', DsIconType.ACADEMIC_CAP],
    ['gift', DsIconType.ACADEMIC_CAP],
    ['toString', DsIconType.ACADEMIC_CAP],
    ['', DsIconType.ACADEMIC_CAP],
  ])('reads the icon name %j', (name, icon) => expect(render({}).banner.getIconType(name)).toBe(icon));
});
