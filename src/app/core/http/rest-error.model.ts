/** The one kind of failure that callers of the REST interface see. */
export interface RestError {
  errorType: string;
  message: string;
  /** Missing when there was no answer, and when the server's own error body is passed on whole. */
  status?: number;
  /** Only from the token endpoint: its own words, which are for the code and never for the screen. */
  description?: string;
  /** The request has left, and nothing tells what became of it: the server may have done what was asked. */
  isOutcomeUnknown?: true;
}

export const RestErrorType = {
  AccessDenied: 'AccessDeniedError',
  HandledIpLockout: 'HandledIpLockoutError',
  MaintenanceMode: 'MaintenanceMode',
  NoInternetConnection: 'NoInternetConnection',
  UnknownIdentifier: 'UnknownIdentifierError',
  UsernameNotFound: 'UsernameNotFoundError',
  /** A failure that names no type; no server uses this name. */
  Unclassified: 'UnclassifiedError',
} as const;

export const isRestError = (failure: unknown): failure is RestError =>
  typeof failure === 'object' && failure !== null && 'errorType' in failure;

/** The server does not know what it was asked for, such as a list that another phone has deleted. */
export const isUnknown = ({ errorType, status }: RestError) =>
  errorType === RestErrorType.UnknownIdentifier || status === 404;

/** "Unavailable for legal reasons": the server says itself that it has blocked the address. */
export const LOCKOUT_STATUS = 451;

/** A block can also look like no answer at all, and so can a broken connection. */
export const mayBeLockout = (status?: number) => status === 0 || status === LOCKOUT_STATUS;
