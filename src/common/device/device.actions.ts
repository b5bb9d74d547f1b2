export class SetFakeDeviceId {
  static readonly type = '[vemoCommon][Device] set fake device-id';
  constructor(readonly deviceId = 'test-device-id') {}
}

export class SetRingerMode {
  static readonly type = '[vemoCommon][Device] set ringer mode';
  constructor(readonly ringerMode: string) {}
}
