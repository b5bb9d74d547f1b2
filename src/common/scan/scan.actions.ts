import { ScanCodeType, type ScannerConfiguration, type ScanResult } from './scan.model';

export class InitScanner {
  static readonly type = '[vemoCommon][Scan] initialize';
  constructor(readonly config: ScannerConfiguration) {}
}

export class StartScanner {
  static readonly type = '[vemoCommon][Scan] activates camera and start code capturing';
  constructor(readonly codeType: ScanCodeType = ScanCodeType.UNKNOWN) {}
}

export class ResumeScanner {
  static readonly type = '[vemoCommon][Scan] resumes camera and stop code capturing';
}

export class StopScanner {
  static readonly type = '[vemoCommon][Scan] stop';
}

export class DidScanCode {
  static readonly type = '[vemoCommon][Scan] got a scan result';
  constructor(readonly payload: ScanResult) {}
}

export class PauseScanner {
  static readonly type = '[vemoCommon][Scan] deactivates camera and stop code capturing';
}

export class PauseCapturing {
  static readonly type = '[vemoCommon][Scan] pause code capturing';
}

export class ResumeCapturing {
  static readonly type = '[vemoCommon][Scan] resume code capturing';
}

export class TogglePauseResumeScanner {
  static readonly type = '[vemoCommon][Scan] toggle pause/resume';
}
