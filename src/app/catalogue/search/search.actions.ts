/** Takes the term and asks for its suggestions. Never fails. */
export class UpdateSearchTerms {
  static readonly type = '[Search] Update search terms';
  constructor(readonly payload: { searchTerm: string; ignoreTrackSearchEvent?: boolean }) {}
}

/** Ends the search and goes back. */
export class CancelSearch {
  static readonly type = '[Search] Cancel search';
}

export class CancelSearchWithoutNav {
  static readonly type = '[Search] Cancel search without nav';
}

/** Appends that page to the term's results. Page 0, a new term or an empty list start afresh, without filters. */
export class LoadSearchProducts {
  static readonly type = '[Search] load products';
  constructor(
    readonly searchTerms = '',
    readonly page = 1,
  ) {}
}

export class ResetSearchProducts {
  static readonly type = '[Search] reset products and listtype';
  constructor(readonly id = 'search') {}
}

/** Page 0 with the filter's working copy. */
export class ApplyCurentFilter {
  static readonly type = '[Search] apply current filter';
}
