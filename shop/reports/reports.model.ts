/** Something the app told a tracking or crash-report service, as the simulated phone's drawer lists it. */
export interface Report {
  id: number;
  time: number;
  kind: 'conversion' | 'crash' | 'attachment';
  title: string;
  detail: unknown;
}
