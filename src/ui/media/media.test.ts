/*
 * Checks which element the media component chooses for a record, and how an NFT card shares, opens
 * its lightbox, flips and links to transactions. The card runs with a fake file sharer whose
 * stream is recorded, so sharing is tested by what is sent and no file is loaded. The lightbox is
 * looked up in the whole document, since it need not lie inside the card.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FILE_SHARER } from '@core/device/page-devices';
import { LinkOpener } from '@core/device/link-opener';
import { MediaType } from '@core/vocabulary/assets';
import type { Nft } from '@data/balances/nfts/nft';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { MediaComponent } from './media/media.component';
import { NftCardComponent } from './nft-card/nft-card.component';

const url = 'https://nfts.example/large';
const thumbnail = 'https://nfts.example/small';
const picture = { type: MediaType.IMAGE, url, thumbnail };

describe('ui-media', () => {
  // An image shown as a thumbnail needs one: without it nothing appears, and the large address
  // does not step in. A video keeps its full address even as a thumbnail. A record without a type,
  // or no record, renders nothing.
  it.each([
    [{ media: picture }, `IMG ${url}`],
    [{ media: picture, isThumbnail: true }, `IMG ${thumbnail}`],
    [{ media: picture, isThumbnail: true, width: 88, height: 88 }, `IMG ${thumbnail}`],
    [{ media: { type: MediaType.IMAGE, url }, isThumbnail: true }, ''],
    [{ media: { type: MediaType.VIDEO, url, thumbnail }, isThumbnail: true }, `VIDEO ${url}`],
    [{ media: { url, thumbnail } }, ''],
    [{ media: null }, ''],
  ])('for %o shows %s', (inputs, expected) => {
    const fixture = TestBed.createComponent(MediaComponent);
    // Inputs that a row leaves out are not set, so they keep the component's defaults.
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    // The cast also serves for a video, since both elements have a src. An empty host gives an
    // empty list and thus an empty text.
    const shown = [...(fixture.nativeElement as HTMLElement).children] as HTMLImageElement[];
    expect(shown.map(({ tagName, src }) => `${tagName} ${src}`).join()).toBe(expected);
  });
});

describe('ui-nft-card', () => {
  const image = { url: '', alttag: '' };
  // The partial record is cast, so the compiler does not tell when the card starts to need another
  // field; it has to be added here by hand.
  const nft = {
    name: 'Moth',
    identifier: '7',
    media: picture,
    blockchainImage: image,
    widget: { name: 'Wallet', image, widgetId: 3 },
    markets: [],
    isFlipped: false,
    isFavorite: false,
  } as Partial<Nft> as Nft;

  function render() {
    // isSharing$ has a value from the start, while loadFileEvent$ replays nothing, so the
    // recording below must begin before the first click.
    const sharer = { loadFileEvent$: new Subject<unknown>(), isSharing$: new BehaviorSubject(false) };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: FILE_SHARER, useValue: sharer },
        { provide: LinkOpener, useValue: {} },
      ],
    });
    const shared: unknown[] = [];
    sharer.loadFileEvent$.subscribe(file => shared.push(file));
    const fixture = TestBed.createComponent(NftCardComponent);
    const host = fixture.nativeElement as HTMLElement;
    const show = (record: Nft) => {
      fixture.componentRef.setInput('nft', record);
      fixture.detectChanges();
    };
    show(nft);
    // Finds buttons by their label, which is a translation key or the name of the NFT. The tick
    // brings the page up to date, so a lightbox that the click opened or closed is already there
    // or gone on the next line.
    const click = (name: string, container: ParentNode = host) => {
      container.querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click();
      TestBed.tick();
    };
    return { fixture, host, show, click, shared, sharer };
  }
  // A function, because the element comes and goes during a test.
  const lightbox = () => document.querySelector('ui-nft-lightbox');

  it('shares from the card and from the lightbox, which then closes', () => {
    const { click, shared } = render();
    // The large address is shared, not the thumbnail that the record also has.
    const file = { url, name: 'nft.png' };
    click('action.share');
    expect(shared).toEqual([file]);

    click('Moth #7');
    expect(lightbox()!.textContent).toContain('Moth#7');
    // A click on the picture itself must not close the lightbox.
    lightbox()!.querySelector('img')!.click();
    expect(lightbox()).not.toBeNull();
    click('action.share', lightbox()!);
    expect(shared).toEqual([file, file]);
    expect(lightbox()).toBeNull();

    click('Moth #7');
    click('action.close', lightbox()!);
    // Closing shares nothing: the count stays at the two files from before.
    expect([lightbox(), shared.length]).toEqual([null, 2]);
  });

  it('turns on a tap, and to the side that a new record names', () => {
    const { host, show, fixture } = render();
    const isFlipped = () => !!host.querySelector('.flipped');
    host.querySelector<HTMLElement>('.flip-card-front')!.click();
    fixture.detectChanges();
    expect(isFlipped()).toBe(true);
    // The copy is a new object whose isFlipped is still false. It overrides the tap, so the card
    // turns back to its front.
    show({ ...nft, isFavorite: true });
    expect(isFlipped()).toBe(false);
  });

  it('leads to the transactions of its integration', () => {
    const { host } = render();
    // Reads the attribute as written; the href property would put the test page's origin in front.
    // The 3 is the widgetId of the record.
    expect(host.querySelector('a')!.getAttribute('href')).toBe('/transactions?integration=3');
  });
});
