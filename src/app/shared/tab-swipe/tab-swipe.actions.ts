/* Signals for the parts of a segment; no state handles them. `url` is the page's address, "#" and the id. */

export class SegmentOnScreen {
  static readonly type = '[TabSwipe] segment on screen';
  constructor(
    readonly id: string,
    readonly url: string,
  ) {}
}

export class SegmentOffScreen {
  static readonly type = '[TabSwipe] segment off screen';
  constructor(
    readonly id: string,
    readonly url: string,
  ) {}
}
