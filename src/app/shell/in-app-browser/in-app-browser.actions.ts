import type { IabType } from './in-app-browser.model';

export class IabLoad {
  static readonly type = '[IAB] load url';
  constructor(readonly options: { url: string; type?: IabType; invisible?: boolean }) {}
}

export class IabClose {
  static readonly type = '[IAB] close';
}

export class IabPostClose {
  static readonly type = '[IAB] post close';
}
