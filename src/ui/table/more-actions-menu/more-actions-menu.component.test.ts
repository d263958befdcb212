/*
 * Plays one sequence on a menu inside a clickable row: open, close from within, open again, then
 * load. After each step it compares what the button announces with whether the panel is really in
 * the document. The steps build on each other, so their order matters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { provideTranslateService } from '@ngx-translate/core';
import { MoreActionsMenuComponent } from './more-actions-menu.component';

@Component({
  imports: [DsOverlayComponent, MoreActionsMenuComponent],
  template: `
    <div role="presentation" (click)="rowClicks = rowClicks + 1">
      <ui-more-actions-menu [isLoading]="isLoading()">
        <ds-overlay><p>Rename</p></ds-overlay>
      </ui-more-actions-menu>
    </div>
  `,
})
class Page {
  readonly isLoading = signal(false);
  /**
   * Counts the clicks that bubble up to the row.
   */
  rowClicks = 0;
}

describe('ui-more-actions-menu', () => {
  it('opens its menu and leaves the row alone; loading closes it', () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(Page);
    const page = fixture.componentInstance;
    // Renders first, then gives a pair: the button's `aria-expanded` and whether the panel's
    // paragraph exists. The panel is looked up in the document because the overlay opens outside
    // the fixture's element.
    const state = () => {
      fixture.detectChanges();
      const button = (fixture.nativeElement as HTMLElement).querySelector('button');
      return [button?.getAttribute('aria-expanded'), !!document.querySelector('.cdk-overlay-pane p')];
    };
    const click = () => (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    expect(state()).toEqual(['false', false]);
    click();
    expect(state()).toEqual(['true', true]);
    // A click on the panel's content closes the menu.
    document.querySelector<HTMLElement>('.cdk-overlay-pane p')!.click();
    expect(state()).toEqual(['false', false]);
    click();
    // Loading starts while the menu is open and must close it; the click that follows must not
    // open it.
    page.isLoading.set(true);
    expect(state()).toEqual(['false', false]);
    click();
    expect(state()).toEqual(['false', false]);
    // The end of loading does not bring back the menu that was open before.
    page.isLoading.set(false);
    expect(state()).toEqual(['false', false]);
    // Covers the three clicks on the button and the one in the panel.
    expect(page.rowClicks).toBe(0);
  });
});
