/** What the search bar reports besides texts. */
export const SearchBarSignal = { Submit: 'key33press', Clear: 'keyClearpress' } as const;
