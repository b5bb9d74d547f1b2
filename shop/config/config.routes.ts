import type { ConfigPropertyList } from '@app/shell/config/config.model';
import type { Language, Message, MessageList } from '@app/shell/i18n/i18n.model';
import type { FastifyInstance } from 'fastify';
import { read } from '../../scripts/lib/files';
import { messagesIn, PRELOAD_TIME } from '../../scripts/lib/texts';
import { say } from '../core/language';
import { languageOf, wholeNumber } from '../core/request';
import { DAY } from '../core/time';

const GREETING = say('Willkommen bei Vemo', 'Bienvenue chez Vemo', 'Ti diamo il benvenuto da Vemo', 'Welcome to Vemo');

/** Newer than all that is shipped, so that every installation has something to take over. */
const lateMessage = (language: Language): Message => ({
  code: 'app.server.greeting',
  language,
  lastModified: PRELOAD_TIME + DAY,
  value: GREETING[language],
});

/** Both read the project's files at every call, so that an edit needs no restart. */
export function configRoutes(rest: FastifyInstance): void {
  rest.get('/config', () => JSON.parse(read('src/assets/preloaded/config/config.json')) as ConfigPropertyList);

  rest.get<{ Params: { time: string } }>('/messages/since/:time', (request): MessageList => {
    const since = wholeNumber(request.params.time, 'time');
    const language = languageOf(request);
    const messages = [...messagesIn(language), lateMessage(language)];
    return { messages: messages.filter(({ lastModified }) => lastModified > since) };
  });
}
