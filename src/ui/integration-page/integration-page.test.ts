/*
 * Clicks through a small page built from the frame, its cards and an info link, and checks which
 * clicks come out as events. The handlers of the page push a word to one shared log, so a single
 * comparison covers both what was reported and in which order. Navigation and opened addresses are
 * checked apart from the log, through the real router and a fake LinkOpener.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { LinkOpener } from '@core/device/link-opener';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { provideTranslateService } from '@ngx-translate/core';
import { ClickableCardComponent } from './clickable-card/clickable-card.component';
import { InfoLinkComponent } from './info-link/info-link.component';
import { AddIntegrationWrapperComponent } from './wrapper/add-integration-wrapper.component';

@Component({
  imports: [AddIntegrationWrapperComponent, ClickableCardComponent, InfoLinkComponent],
  template: `
    <ui-add-integration-wrapper
      submitId="submit"
      [cancelDisabled]="true"
      [submitLoading]="true"
      (handleCancel)="log.push('cancel')"
      (handleSubmit)="log.push('submit')"
    >
      <ui-clickable-card
        id="link"
        text="Link"
        internalLink="/wallet"
        [queryParams]="{ id: 7 }"
        [disabled]="true"
        (handleClick)="log.push('link')"
      />
      <ui-clickable-card
        id="both"
        alt="Google"
        image="picture.svg"
        [icon]="Icon.GOOGLE"
        (handleClick)="log.push('both')"
      />
      <ui-clickable-card id="off" text="Off" [disabled]="true" (handleClick)="log.push('off')" />
      <ui-info-link link="https://help.example" text="Help" (handleClick)="log.push('help')" />
    </ui-add-integration-wrapper>
  `,
})
class Page {
  protected readonly Icon = DsIconType;
  /**
   * Grows in click order; a word that is missing at the end means that its part stayed silent.
   */
  readonly log: string[] = [];
}

describe('the kit of the pages that add an integration', () => {
  it('reports what the user may do, under the ids that automation knows', async () => {
    const opened: string[] = [];
    // The wallet route needs no component: empty children are enough for the router to accept the
    // address.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'wallet', children: [] }]),
        provideTranslateService(),
        { provide: LinkOpener, useValue: { open: (url: string) => opened.push(url) } },
      ],
    });
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const root = fixture.nativeElement as HTMLElement;
    // Fails when a selector matches more than one element, so an id that sat on both a host and
    // its inner button would be noticed.
    const click = (selector: string) => {
      const [element, ...others] = root.querySelectorAll<HTMLElement>(selector);
      expect(others).toEqual([]);
      element!.click();
    };
    // No translations are loaded, so the translate pipe hands back the key and the label is the
    // key itself.
    click('[aria-label="action.close"]');
    ['#submit', '#link', '#both', '#off', 'a:not([id])'].forEach(click);
    // The router navigates asynchronously; its URL is settled after this wait.
    await fixture.whenStable();
    // Close and #off are disabled and stay silent. Submit reports although it is loading, and
    // #link reports although it is disabled, because it has a route. The info link with an address
    // opens it and logs no 'help'.
    expect(fixture.componentInstance.log).toEqual(['submit', 'link', 'both']);
    expect([TestBed.inject(Router).url, opened]).toEqual(['/wallet?id=7', ['https://help.example']]);
    // Given both an image and an icon, the card shows the icon.
    expect([root.querySelector('#both img'), root.querySelector('#both ds-icon')]).toEqual([
      null,
      expect.anything(),
    ]);
  });
});
