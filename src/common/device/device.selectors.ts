import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';

export interface DeviceStateModel {
  /** What its owner calls the phone. */
  name?: string;
  model: string;
  modelIdentifier: string;
  platform: 'ios' | 'android' | 'web';
  /** The installation's id, sent as `device_id`. */
  uuid: string;
  appVersion: string;
  appBuild: string;
  appId: string;
  appName: string;
  osVersion: string;
  manufacturer: string;
  isVirtual: boolean;
  /** True on phone simulators too; `isVirtual` tells them apart. */
  isRealDevice: boolean;
  operatingSystem: string;
  ringerMode: string | null;
  canVibrate: boolean | null;
  screenSize: number;
  screenWidth: number;
  screenHeight: number;
  tabletMode: boolean;
  deviceLanguage: string;
  webViewVersion: string;
}

export const DEVICE = new StateToken<DeviceStateModel>('device');

const device = createPropertySelectors<DeviceStateModel>(DEVICE);

export class DeviceSelectors {
  static readonly getIsRealDevice = device.isRealDevice;
  static readonly uuid = device.uuid;
  static readonly ringerMode = device.ringerMode;
  static readonly screenSize = device.screenSize;
  static readonly screenWidth = device.screenWidth;
  static readonly screenHeight = device.screenHeight;
  static readonly tabletMode = device.tabletMode;
  static readonly platform = device.platform;
  static readonly modelIdentifier = device.modelIdentifier;
  static readonly model = device.model;
  static readonly osVersion = device.osVersion;
  static readonly appVersion = device.appVersion;
  static readonly operatingSystem = device.operatingSystem;
  static readonly manufacturer = device.manufacturer;
  static readonly deviceLanguage = device.deviceLanguage;

  @Selector([DEVICE])
  static fullModel({ model, modelIdentifier }: DeviceStateModel) {
    return `${model} ${modelIdentifier}`;
  }
}
