import type { DspAction, StampPass } from './stamp-passes.model';

export class DspApiSetStatus {
  static readonly type = '[DSP] API set status';
  constructor(
    readonly payload: { code: string; action: DspAction },
    /** The pass as it was before the change. */
    readonly rollbackPayload?: { dsp?: StampPass },
  ) {}
}
