import type { LinkResult } from './deep-links.model';
import type { LinkTargetsService } from './link-targets.service';

/** A row of a table of links. The first row that matches is taken. */
export interface LinkRule {
  link: RegExp;
  /** Gets the groups of `link`. The next link waits for a promise that it returns. */
  act: (app: LinkTargetsService, ...groups: string[]) => void | Promise<void>;
  /** For links that sign someone in or out: one of our own addresses, or that and a sign-in that the app has started. */
  needs?: 'ownAddress' | 'ownSignIn';
  result?: LinkResult;
}

export const anyOf = (...texts: string[]) => `(?:${texts.map((text) => text.replace(/\W/g, '\\$&')).join('|')})`;

/** With nothing after it, not even a query. */
export const exactly = (...texts: string[]) => new RegExp(`^${anyOf(...texts)}$`);

/** With any query or none. */
export const path = (text: string) => new RegExp(`^${anyOf(text)}(?:\\?|$)`);

/** The group is the whole link. */
export const beginning = (...texts: string[]) => new RegExp(`^(${anyOf(...texts)}.*)`, 's');
