import type { IabType } from './in-app-browser.model';

/** An invisible page runs without the browser being shown. */
export class IabLoad {
  static readonly type = '[IAB] load url';
  constructor(readonly options: { url: string; type?: IabType; invisible?: boolean }) {}
}

export class IabChangedUrl {
  static readonly type = '[IAB] changed url';
  constructor(readonly url: string) {}
}

/** A page hands control back. The deep-link service decides what the address means. */
export class IabInterceptedUrl {
  static readonly type = '[IAB] intercepted url';
  constructor(readonly url: string) {}
}

export class IabClose {
  static readonly type = '[IAB] close';
}

/** The browser has gone, whoever closed it. */
export class IabPostClose {
  static readonly type = '[IAB] post close';
}

/** Has no handler: it tells listeners which kind of page has closed, and the address that was intercepted last. */
export class IabPostCloseInfo {
  static readonly type = '[IAB] post close info';
  constructor(readonly iabData: { url: string; type: IabType | '' }) {}
}

/** Nothing is intercepted in a desktop browser, so the developer is asked where the page has ended. */
export class IabDevDeeplinkTrigger {
  static readonly type = '[IAB] dev trigger deeplink';
}
