export class GetCart {
  static readonly type = '[Cart] Get cart';
  constructor(readonly payload: { validate?: boolean; checkoutErrors?: string } = {}) {}
}

export class CheckCartChanges {
  static readonly type = '[Cart] Check cart changes (in cartAmount storage)';
}
