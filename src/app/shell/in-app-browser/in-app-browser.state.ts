import { Injectable } from '@angular/core';
import { State } from '@ngxs/store';
import { IN_APP_BROWSER } from './in-app-browser.selectors';

@State({ name: IN_APP_BROWSER, defaults: { visible: false, url: '', type: '', interceptedUrl: '' } })
@Injectable()
export class InAppBrowserState {}
