import { type RestError, RestErrorType } from '@app/core/http/rest-error.model';
import type { FastifyReply, FastifyRequest } from 'fastify';

/** A refusal that the caller is meant to read. Throw it from anywhere below a route. */
export class ShopError extends Error {
  constructor(
    readonly status: number,
    readonly errorType: string,
    message: string,
    /** The further fields that some types of error carry. */
    readonly details?: object,
  ) {
    super(message);
  }
}

export const badRequest = (message: string, status = 400) => new ShopError(status, 'ValidationError', message);
export const notFound = (message: string) => new ShopError(404, RestErrorType.UnknownIdentifier, message);

export function nothingHere(): never {
  throw notFound('Nothing is at this address.');
}

export function asShopError(error: unknown): ShopError {
  if (error instanceof ShopError) return error;
  // The framework's own refusals: a broken address, an unreadable body, a wrong content type.
  if (error instanceof Error && 'statusCode' in error && Number(error.statusCode) < 500) {
    return badRequest(error.message, Number(error.statusCode));
  }
  // A fault of the shop is for the developer's terminal, not for the reply.
  console.error(error);
  return new ShopError(500, 'ServerError', 'Something went wrong in the shop.');
}

export function sendError(error: unknown, _request: FastifyRequest, reply: FastifyReply): void {
  const { status, errorType, message, details } = asShopError(error);
  // A file that is missing during a build must not be remembered as missing.
  reply.header('Cache-Control', 'no-store');
  reply.code(status).send({ ...({ errorType, message } satisfies RestError), ...details });
}
