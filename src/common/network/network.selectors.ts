/*
 * Describes the network part of the store and how to read it. The token links the model to its
 * state class, and property selectors spare readers changes in other fields.
 */
import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';

export interface NetworkStateModel {
  connected: boolean;
  connectionType: string;
  /** Connected, and the server is not in maintenance. */
  isOnline: boolean;
  maintenanceMode: boolean;
}

export const NETWORK = new StateToken<NetworkStateModel>('network');

const fields = createPropertySelectors<NetworkStateModel>(NETWORK);

export class NetworkSelectors {
  @Selector([NETWORK])
  static networkState(network: NetworkStateModel) {
    return network;
  }

  static readonly isOnline = fields.isOnline;
  static readonly maintenanceMode = fields.maintenanceMode;
}
