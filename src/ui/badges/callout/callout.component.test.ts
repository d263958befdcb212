import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CalloutComponent } from './callout.component';

@Component({
  imports: [CalloutComponent],
  template: `
    <ui-callout label="<b>label</b><img src=x onerror=alert(1)>">
      text
      @if (hasLink()) {
        <a href="/">link</a>
      }
    </ui-callout>
  `,
})
class PageComponent {
  readonly hasLink = signal(false);
}

it('shows the label, cleaned, beside a plain text but not beside elements of the caller', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(PageComponent);
  const paragraph = () => {
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector('p')!;
  };
  expect(paragraph().textContent.split(/\s+/).filter(Boolean)).toEqual(['text', 'label']);
  expect(paragraph().innerHTML).toContain('<b>label</b>');
  expect(paragraph().innerHTML).not.toContain('onerror');
  fixture.componentInstance.hasLink.set(true);
  expect(paragraph().textContent.split(/\s+/).filter(Boolean)).toEqual(['text', 'link']);
  fixture.componentInstance.hasLink.set(false);
  expect(paragraph().textContent).toContain('label');
});
