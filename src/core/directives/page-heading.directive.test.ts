import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslatePipe, TranslateService, provideTranslateService } from '@ngx-translate/core';
import { PageHeadingDirective } from './page-heading.directive';

it('names the window after the page, in the language of the moment', () => {
  @Component({
    imports: [PageHeadingDirective, TranslatePipe],
    template: `<h1>{{ 'transactions' | translate }}</h1>`,
  })
  class Page {}
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  const texts = TestBed.inject(TranslateService);
  texts.setTranslation('en', { transactions: 'Transactions' });
  texts.setTranslation('de', { transactions: 'Transaktionen' });
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  expect(document.title).toBe('Transactions – Quillory');
  texts.use('de');
  fixture.detectChanges();
  expect(document.title).toBe('Transaktionen – Quillory');
});
