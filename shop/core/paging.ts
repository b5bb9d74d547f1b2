/*
 * Cuts one page out of a list and reports the totals beside it.
 */
import type { FastifyRequest } from 'fastify';
import { badRequest } from './errors';
import { queryNumber } from './request';

const USUAL_PAGE_SIZE = 20;

/** The page of a list that the request asks for; pages count from 0. */
export function pageOf<T>(all: T[], request: FastifyRequest, usualSize = USUAL_PAGE_SIZE) {
  const currentPage = queryNumber(request, 'currentPage', 0);
  const pageSize = queryNumber(request, 'pageSize', usualSize);
  // Zero passes as a whole number, but the division below needs a divisor.
  if (!pageSize) throw badRequest('"pageSize" must be at least 1.');
  // Page 1 of 45 items at 20 holds items 20 to 39; a page past the end is empty.
  return {
    items: all.slice(currentPage * pageSize, (currentPage + 1) * pageSize),
    pagination: { currentPage, pageSize, totalPages: Math.ceil(all.length / pageSize), totalResults: all.length },
  };
}
