export class UpdateSearchTerms {
  static readonly type = '[Search] Update search terms';
  constructor(readonly payload: { searchTerm: string }) {}
}

/** Ends the search and goes back. */
export class CancelSearch {
  static readonly type = '[Search] Cancel search';
}

export class CancelSearchWithoutNav {
  static readonly type = '[Search] Cancel search without nav';
}
