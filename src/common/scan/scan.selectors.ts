import { createPropertySelectors, StateToken } from '@ngxs/store';
import type { ScanCodeType, ScannerConfiguration, ScanResult, ScanStatus } from './scan.model';

export interface ScanStateModel {
  configuration: ScannerConfiguration;
  status: ScanStatus;
  history: ScanResult[];
  recentlyScanned: ScanResult | null;
  activeScanCodeType: ScanCodeType;
}

export const SCANNER = new StateToken<ScanStateModel>('scanner');

const scanner = createPropertySelectors<ScanStateModel>(SCANNER);

export class ScanSelectors {
  static readonly recentlyScanned = scanner.recentlyScanned;
  static readonly scanHistorie = scanner.history;
  static readonly status = scanner.status;
}
