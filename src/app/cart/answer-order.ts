/**
 * Calls that answer with the whole cart run beside the queue and beside each other. This tells whether such an answer
 * still describes the cart, by counting what has happened since its request left.
 */
export class AnswerOrder {
  private now = 0;
  private lastChange = 0;
  private lastFetch = 0;
  private lastApplied = 0;

  /** Gives the moment by which an answer is judged later. */
  tick(): number {
    return ++this.now;
  }

  startFetch(): number {
    return (this.lastFetch = this.tick());
  }

  /** To be called when a change leaves and again when it is answered: the server makes it sometime in between. */
  noteChange(): number {
    return (this.lastChange = this.tick());
  }

  noteApplied(moment: number): void {
    this.lastApplied = moment;
  }

  isOvertaken(moment: number): boolean {
    return moment < this.lastApplied;
  }

  hasChangedSince(moment: number): boolean {
    return moment < this.lastChange;
  }

  isCurrent(moment: number): boolean {
    return !this.hasChangedSince(moment) && !this.isOvertaken(moment);
  }

  /** No fetch has left since the last change, so nothing is going to bring the cart up to date. */
  get lacksFetch(): boolean {
    return this.lastFetch < this.lastChange;
  }
}
