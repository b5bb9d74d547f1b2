import { type Settings, SETTINGS_ELEMENT_ID } from '@app/core/environment/settings.model';
import type { FastifyReply, FastifyRequest } from 'fastify';
import { CARD_AUTH_SECRET } from '../cards/staff-cards.routes';
import { field } from '../core/request';
import { GAME_AUTH_SECRET } from '../games/games.routes';

const PLATFORMS = ['ios', 'android', 'web'] as const;
type Platform = (typeof PLATFORMS)[number];

const PLATFORM_COOKIE = 'vemo_platform';
/** The crash-report client insists on a key of this form; the shop never looks at it. */
const REPORT_KEY = '0'.repeat(32);

const asPlatform = (name: string | undefined) => PLATFORMS.find((platform) => platform === name);

/** A choice is kept in a cookie, because the app reloads itself and loses the query on the way. */
export function choosePlatform(request: FastifyRequest, reply: FastifyReply): Platform {
  const asked = asPlatform(field(request.query, 'platform'));
  if (asked) reply.header('Set-Cookie', `${PLATFORM_COOKIE}=${asked}; Path=/; HttpOnly; SameSite=Lax`);
  const cookies = request.headers.cookie?.split(/;\s*/) ?? [];
  return asked ?? PLATFORMS.find((platform) => cookies.includes(`${PLATFORM_COOKIE}=${platform}`)) ?? 'ios';
}

export function settingsScript(origin: string): string {
  const settings: Partial<Settings> = {
    conversionHost: origin,
    advertiserId: '1000000',
    sentryDsn: `${origin.replace('://', `://${REPORT_KEY}@`)}/1`,
    cardAuthSecret: CARD_AUTH_SECRET,
    gameAuthSecret: GAME_AUTH_SECRET,
    debugConsole: true,
  };
  const json = JSON.stringify(settings).replaceAll('<', '\\u003c');
  return `<script type="application/json" id="${SETTINGS_ELEMENT_ID}">${json}</script>`;
}

/** A blocking script: the bridge looks for its native side only once, when the app starts. */
export const phoneScript = (platform: Platform) =>
  platform === 'web' ? '' : `<script src="/phone/phone.js" data-platform="${platform}"></script>`;

/** Before the first script, and behind the character set, which a browser looks for only at the top of a page. */
export const addToHead = (page: string, addition: string) =>
  page.replace(/<script|<\/head>/i, (next) => addition + next);
