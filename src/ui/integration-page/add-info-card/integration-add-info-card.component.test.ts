import { TestBed } from '@angular/core/testing';
import { LinkOpener } from '@core/device/link-opener';
import { provideTranslateService } from '@ngx-translate/core';
import { IntegrationAddInfoCardComponent } from './integration-add-info-card.component';

it.each([
  [{}, 'title', 'title'],
  [{ hintText: 'hint' }, 'title-hint', 'titlehint'],
  [{ hintLink: 'https://help.example' }, 'title-link', 'titlelink'],
  [{ hintText: 'hint', hintLink: 'https://help.example', isLoading: true }, 'titlespinner', 'spinner'],
])('with %o the compact card shows %s, the tall one %s', (inputs, ...expected) => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: LinkOpener, useValue: {} }],
  });
  const fixture = TestBed.createComponent(IntegrationAddInfoCardComponent);
  Object.entries({ title: 'title', linkText: 'link', ...inputs }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  fixture.detectChanges();
  const cards = [...(fixture.nativeElement as HTMLElement).querySelectorAll('ds-card')];
  const parts = (card: Element) => {
    card.querySelector('hr')?.replaceWith('-');
    card.querySelector('ds-loading-spinner')?.replaceWith('spinner');
    return card.textContent.replaceAll(/\s/g, '');
  };
  expect(cards.map(parts)).toEqual(expected);
});
