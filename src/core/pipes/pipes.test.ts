import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { EllipsedInMiddlePipe } from './ellipsed-in-middle.pipe';
import { InnerHtmlPipe } from './inner-html.pipe';
import { TruncatePipe } from './truncate.pipe';

it.each([
  [[null, 0], ''],
  [['Binance', 0, 10], 'Binance'],
  [['Binance Smart Chain', 0, 10], 'Binance Sm...'],
  [['Binance', 3], 'ance...'],
  [['Binance', 3, 0], 'Bin...'],
] as const)('cuts %j to "%s"', ([text, start, end], part) =>
  expect(new TruncatePipe().transform(text, start, end)).toBe(part),
);

it.each([
  [undefined, 15, undefined],
  ['0x12345678901', 15, '0x12345678901'],
  ['0x1234567890abc', 15, '0x1234...890abc'],
  ['0x1234567890abcdefgh', 15, '0x1234...cdefgh'],
  ['abcdef', 4, '...'],
])('shortens %j to %i characters as %j', (text, length, shortened) =>
  expect(new EllipsedInMiddlePipe().transform(text, length)).toBe(shortened),
);

it('keeps the markup of a text and drops what could run', () => {
  const html = TestBed.runInInjectionContext(() => new InnerHtmlPipe()).transform(
    '<b>Kraken</b> <a href="javascript:steal()">link</a><img src="x" onerror="steal()"><script>steal()</script>',
  );
  const text = TestBed.inject(DomSanitizer).sanitize(SecurityContext.HTML, html) ?? '';
  expect(text).toContain('<b>Kraken</b>');
  expect(text).not.toMatch(/onerror|<script|href="javascript/);
});
