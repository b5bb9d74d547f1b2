import { type Dsp, DspAction, DspDisplayStatus, type DspSetStatusPayload, DspStatus } from './stamp-passes.model';

/** The one field that each change shows before the server has answered. */
export const SHOWN_AHEAD: Record<DspAction, Pick<Dsp, 'status'> | Pick<Dsp, 'displayStatus'>> = {
  [DspAction.Activate]: { status: DspStatus.Active },
  [DspAction.Deactivate]: { status: DspStatus.Closed },
  [DspAction.Hide]: { displayStatus: DspDisplayStatus.Invisible },
  [DspAction.Unhide]: { displayStatus: DspDisplayStatus.Visible },
};

/**
 * The changes that the server has not answered yet. A pass is always shown as the server confirmed it last, with the
 * waiting changes on top. So a refusal takes back its own change and nothing else, in whatever order answers arrive.
 */
export class WaitingChanges {
  /** Oldest first. */
  private readonly waiting = new Set<DspSetStatusPayload>();
  private readonly confirmed = new Map<string, Dsp>();

  areWaiting(): boolean {
    return this.waiting.size > 0;
  }

  start(change: DspSetStatusPayload, before?: Dsp): void {
    // After a quick second tap, `before` holds what the first tap only hopes for.
    if (before && !this.waitingFor(change.code).length) this.confirmed.set(change.code, before);
    this.waiting.add(change);
  }

  /** Notes the server's copy of a pass, and returns the pass to show. */
  confirm(dsp: Dsp): Dsp {
    const changes = this.waitingFor(dsp.code);
    if (changes.length) this.confirmed.set(dsp.code, dsp);
    else this.confirmed.delete(dsp.code);
    return changes.reduce((shown, { action }) => ({ ...shown, ...SHOWN_AHEAD[action] }), dsp);
  }

  /** Returns the pass to show. An answer without a body confirms just what was asked for. */
  accept(change: DspSetStatusPayload, answer: Dsp | null): Dsp | undefined {
    const before = this.confirmed.get(change.code);
    return this.end(change, answer ?? (before && { ...before, ...SHOWN_AHEAD[change.action] }));
  }

  /** Returns the pass to show. */
  refuse(change: DspSetStatusPayload): Dsp | undefined {
    return this.end(change, this.confirmed.get(change.code));
  }

  private end(change: DspSetStatusPayload, confirmed?: Dsp): Dsp | undefined {
    this.waiting.delete(change);
    return confirmed && this.confirm(confirmed);
  }

  private waitingFor(code: string): DspSetStatusPayload[] {
    return [...this.waiting].filter((change) => change.code === code);
  }
}
