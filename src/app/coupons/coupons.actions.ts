import type { DcAction, DcSelection } from './coupons.model';

export class DcApiSetStatus {
  static readonly type = '[DC] API set status';
  constructor(
    readonly payload: { dcSelection: DcSelection; action: DcAction },
    readonly rollbackPayload: object | null = null,
  ) {}
}

export class DcUpdate {
  static readonly type = '[DC] update dcs';
}

export class DcTransactionsUpdate {
  static readonly type = '[DC] update dc transactions';
}
