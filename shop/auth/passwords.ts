/*
 * Turns passwords into salted scrypt hashes and checks typed ones by deriving the key again with
 * the stored salt and cost.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { PasswordHash } from './auth.model';

const USUAL_COST = 2 ** 14;
const KEY_LENGTH = 32;

/** Normalised, because keyboards send an umlaut as one character or as two. */
const derive = (password: string, salt: string, cost: number) =>
  scryptSync(password.normalize(), salt, KEY_LENGTH, { cost });

export function hashPassword(password: string, cost = USUAL_COST): PasswordHash {
  const salt = randomBytes(16).toString('hex');
  return { salt, cost, key: derive(password, salt, cost).toString('hex') };
}

/**
 * The comparison throws if the lengths differ, so KEY_LENGTH must fit the keys already stored.
 */
export const isPassword = (typed: string, { salt, cost, key }: PasswordHash) =>
  timingSafeEqual(derive(typed, salt, cost), Buffer.from(key, 'hex'));
