/*
 * Renders the tabs in a small host page at two neighbouring window widths, one on each side of the
 * phone limit. Each run checks the visible texts, the accessible name and the tooltip of the first
 * tab, then clicks the second and looks at which id reached the host.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { TableItemTabsComponent } from './table-item-tabs.component';

@Component({
  imports: [TableItemTabsComponent],
  template: `<ui-table-item-tabs [tabs]="tabs" [currentTab]="3" (setTab)="chosen.push($event)" />`,
})
class Page {
  /**
   * Only the first tab has an icon, so only it can lose its label; 'Ledger' has to stay in words
   * at both widths.
   */
  readonly tabs = [
    { id: 1, label: 'Details', icon: DsIconType.LIST, labelPostfix: '7' },
    { id: 2, label: 'Ledger' },
  ];
  readonly chosen: number[] = [];
}

describe('ui-table-item-tabs', () => {
  // At 583 the icon replaces 'Details', which leaves the postfix '7' as text and moves the label
  // into `aria-label` and tooltip. At 584 the label is visible, so both are null.
  it.each([
    [583, ['7', 'Ledger'], 'Details'],
    [584, ['Details7', 'Ledger'], null],
  ])('at a window width of %i px shows %j', (width, texts, name) => {
    // A BehaviorSubject, because the component reads the width with `requireSync` and would throw
    // if nothing came on subscribing.
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(width) } },
      ],
    });
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    const tabs = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
    expect(tabs.map(tab => tab.textContent.trim().replace(/\s+/g, ' '))).toEqual(texts);
    expect(tabs[0]!.getAttribute('aria-label')).toBe(name);

    tabs[0]!.dispatchEvent(new Event('mouseenter'));
    TestBed.tick();
    // Searched in the whole document, as the tooltip need not lie inside the fixture's element.
    expect(document.querySelector('ds-tooltip')?.textContent.trim() ?? null).toBe(name);

    tabs[1]!.click();
    expect(fixture.componentInstance.chosen).toEqual([2]);
  });
});
