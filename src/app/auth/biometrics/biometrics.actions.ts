/** Names the user whose credentials the secure store holds. */
export class SetShopUsername {
  static readonly type = '[Biometrics] set shop username';
  constructor(readonly username: string) {}
}

export class UnsetShopUsername {
  static readonly type = '[Biometrics] unset shop username';
}
