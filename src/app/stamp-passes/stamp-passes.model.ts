export const DspAction = { Activate: 'Activate', Deactivate: 'Deactivate', Hide: 'Hide', Unhide: 'Unhide' } as const;
export type DspAction = keyof typeof DspAction;

export interface StampPass {
  code: string;
  trackingName?: string;
}
