/**
 * Requests to the network state: two bring its connection data up to date, two switch maintenance
 * on and off, and both kinds affect isOnline.
 */
export class SetNetworkState {
  static readonly type = '[vemoCommon][Network] Set network state';
  constructor(readonly payload: { connected: boolean; connectionType: string }) {}
}

export class RefreshConnectionStatus {
  static readonly type = '[vemoCommon][Network] refresh connection status';
}

export class SetMaintenanceMode {
  static readonly type = '[vemoCommon][Network] Set maintenance mode';
}

export class UnsetMaintenanceMode {
  static readonly type = '[vemoCommon][Network] Unset maintenance mode';
}
