export class GetAccount {
  static readonly type = '[User] Get user account';
}

export class ClearAccount {
  static readonly type = '[User] clear account';
}

export class GetDeliveryAddresses {
  static readonly type = '[User] Get delivery addresses';
}
