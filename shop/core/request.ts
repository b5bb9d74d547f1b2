import { LANGUAGE_CODES, type Language } from '@app/shell/i18n/i18n.model';
import type { FastifyRequest } from 'fastify';
import { badRequest } from './errors';

/** One field of a parsed query or form, where a repeated name arrives as a list. */
export function field(fields: unknown, name: string): string | undefined {
  const value = (fields as Record<string, unknown> | undefined)?.[name];
  if (value === undefined || typeof value === 'string') return value;
  throw badRequest(`"${name}" may be given only once.`);
}

export function wholeNumber(text: string, name: string): number {
  // Fifteen digits is what a number holds exactly.
  if (!/^\d{1,15}$/.test(text)) throw badRequest(`"${name}" must be a whole number.`);
  return Number(text);
}

export const queryNumber = (request: FastifyRequest, name: string, fallback: number) =>
  wholeNumber(field(request.query, name) ?? String(fallback), name);

export function queryDecimal(request: FastifyRequest, name: string): number {
  const value = Number(field(request.query, name) || NaN);
  if (!Number.isFinite(value)) throw badRequest(`"${name}" must be a number.`);
  return value;
}

export function queryChoice<T extends string>(request: FastifyRequest, name: string, choices: Record<T, T>): T {
  const all = Object.values<T>(choices);
  const choice = all.find((value) => value === field(request.query, name));
  if (!choice) throw badRequest(`"${name}" must be one of ${all.join(', ')}.`);
  return choice;
}

export function languageOf(request: FastifyRequest): Language {
  const asked = field(request.query, 'language') ?? 'de';
  const language = LANGUAGE_CODES.find((code) => code === asked);
  if (!language) throw badRequest(`"language" must be one of ${LANGUAGE_CODES.join(', ')}.`);
  return language;
}

/** The shop as the caller sees it: localhost on the same machine, another name from a real phone. */
export function originOf(request: FastifyRequest): string {
  const address = `${request.protocol}://${request.host}`;
  if (!URL.canParse(address)) throw badRequest('The host header is not a host.');
  return new URL(address).origin;
}

/** Of a body like `{ codes: [...] }`. */
export function codesIn({ body }: FastifyRequest): string[] {
  const codes = (body as { codes?: unknown } | null | undefined)?.codes;
  if (Array.isArray(codes) && codes.every((code) => typeof code === 'string')) return codes;
  throw badRequest('"codes" must be a list of texts.');
}
