// What `ng test` sets up by itself, for the tests that `npm run check` runs without it.
import '@angular/compiler';
import { getTestBed } from '@angular/core/testing';
import { BrowserTestingModule, platformBrowserTesting } from '@angular/platform-browser/testing';

// jsdom lacks this property, and templates that are compiled at run time are checked against the elements it has.
HTMLElement.prototype.inert = false;

getTestBed().initTestEnvironment(BrowserTestingModule, platformBrowserTesting(), {
  errorOnUnknownElements: true,
  errorOnUnknownProperties: true,
});
