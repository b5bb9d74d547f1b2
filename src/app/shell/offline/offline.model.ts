/** A named payload that is there after a restart and without a connection. */
export interface OfflineItem<Payload = unknown> {
  name: string;
  payload: Payload | null;
  /** 0 once the cache has been busted. */
  lastModified: number;
  /** How long it stays fresh. Stored copies rely on this spelling. */
  invalidatationFrequency: number;
}
