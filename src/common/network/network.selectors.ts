import { Selector, StateToken } from '@ngxs/store';

export interface NetworkStateModel {
  connected: boolean;
  connectionType: string;
  /** Connected, and the server is not in maintenance. */
  isOnline: boolean;
  maintenanceMode: boolean;
}

export const NETWORK = new StateToken<NetworkStateModel>('network');

export class NetworkSelectors {
  @Selector([NETWORK])
  static networkState(network: NetworkStateModel) {
    return network;
  }

  @Selector([NETWORK])
  static isOnline({ isOnline }: NetworkStateModel) {
    return isOnline;
  }

  @Selector([NETWORK])
  static maintenanceMode({ maintenanceMode }: NetworkStateModel) {
    return maintenanceMode;
  }
}
