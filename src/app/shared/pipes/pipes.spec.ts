import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { FormatDateLongPipe } from './format-date-long.pipe';
import { HighlightSearchPipe } from './highlight-search.pipe';
import { JoinPipe } from './join.pipe';
import { SafeHtmlPipe } from './safe-html.pipe';
import { TakeFirstLetterPipe } from './take-first-letter.pipe';
import { TextReplacePipe } from './text-replace.pipe';

it.each([
  [new Date(2025, 4, 1, 23, 59), 'de', 'Donnerstag, 1. Mai'],
  [new Date(2025, 4, 1).getTime(), 'fr', 'jeudi 1er mai'],
  ['2025-05-01T00:30:00', 'it', 'giovedì, 1º maggio'],
  // A bare day is that day everywhere, not midnight in Greenwich.
  ['2025-05-22', 'en', 'Thursday, May 22nd'],
  ['2025-05-22', '', ''],
  [undefined, 'de', ''],
  ['soon', 'de', ''],
])('formatDateLong writes %s in "%s" as "%s"', (date, language, text) => {
  expect(new FormatDateLongPipe().transform(date, language)).toBe(text);
});

it.each([
  ['äpfel', 'Ä'],
  ['a\u0308pfel', 'Ä'],
  ['🍓 Erdbeeren', '🍓'],
  ['', ''],
  [null, ''],
])('takeFirstLetter of %j is %j', (text, letter) => {
  expect(new TakeFirstLetterPipe().transform(text)).toBe(letter);
});

it.each([
  ['1,234,567', ',', "'", "1'234,567"],
  ['Nichts für {keyword}', '{keyword}', "$& $' $$", "Nichts für $& $' $$"],
  ['ab.', '.', '!', 'ab!'],
  ['a{b}', '{b}', '', 'a'],
  ['a,b', ',', undefined, 'a,b'],
  ['a,b', '', '-', 'a,b'],
  [null, ',', '-', null],
])('textReplace in %j of %j by %j gives %j', (text, search, replacement, result) => {
  expect(new TextReplacePipe().transform(text, search, replacement)).toBe(result);
});

it('join needs a list and a separator', () => {
  const pipe = new JoinPipe();
  const list = ['Schweiz', 'Italien'];
  expect(pipe.transform(list, ',')).toBe('Schweiz,Italien');
  expect(pipe.transform(list)).toBe(list);
  expect(pipe.transform('Schweiz', ',')).toBe('Schweiz');
});

describe('safeHtml', () => {
  function shown(html: string | null): string | null {
    const trusted = TestBed.runInInjectionContext(() => new SafeHtmlPipe()).transform(html);
    return TestBed.inject(DomSanitizer).sanitize(SecurityContext.HTML, trusted);
  }

  it.each([
    '<p class="lead" style="color: red">Nur <b>heute</b><br></p>',
    '<a href="https://example.org/?a=1&amp;b=2" target="_blank">Web</a>',
    '<a href="tel:0800">Anruf</a><a href="shop-app://offers">App</a><a href="/p/1">Produkt</a>',
    '<table><tbody><tr><td><img src="/a.png" alt="A"></td></tr></tbody></table>',
  ])('keeps %s', (html) => expect(shown(html)).toBe(html));

  it.each([
    ['a<script>steal()</script>', 'a'],
    ['<p>a</p><style>ion-app { display: none }</style>', '<p>a</p>'],
    ['<form action="//evil.example"><input type="password">a</form>', 'a'],
    ['<p style="color: red; position: fixed; inset: 0">a</p>', '<p style="color: red">a</p>'],
    ['<dialog open>a</dialog>', 'a'],
    ['<p class="lead ion-page" popover>a</p>', '<p class="lead">a</p>'],
    ['<img src="x" onerror="steal()">', '<img src="x">'],
    ['<a href="javascript:steal()">a</a>', '<a>a</a>'],
    ['<a href=" jAva&#9;Script&colon;steal()">a</a>', '<a>a</a>'],
    ['<a href="data:text/html,<script>steal()</script>">a</a>', '<a>a</a>'],
    ['<svg onload="steal()"><a xlink:href="javascript:steal()"></a></svg>', ''],
    ['<iframe srcdoc="<script>steal()</script>"></iframe><object data="x"></object>', ''],
    ['<button formaction="javascript:steal()">a</button>', 'a'],
    ['<base href="//evil.example"><meta http-equiv="refresh" content="0;url=//evil.example">', ''],
    [null, ''],
  ])('disarms %s', (html, rest) => expect(shown(html)).toBe(rest));
});

it.each([
  ['Bahnhofstrasse', 'HOF', false, 'Bahn<strong>hof</strong>strasse'],
  ['Milch, Vollmilch', 'MIL', false, '<strong>Mil</strong>ch, Voll<strong>mil</strong>ch'],
  ['a.b axb', 'a.b', true, '<span class="search-highlight">a.b</span> axb'],
  ['<img> & Co', 'img', false, '&#60;<strong>img</strong>&#62; &#38; Co'],
  ['Salz & Pfeffer', '38', false, 'Salz &#38; Pfeffer'],
  ['<b>', '', false, '&#60;b&#62;'],
  [undefined, 'a', false, ''],
])('highlightSearch marks in "%s" the term "%s"', (text, term, asSpan, markup) => {
  expect(new HighlightSearchPipe().transform(text, term, asSpan)).toBe(markup);
});
