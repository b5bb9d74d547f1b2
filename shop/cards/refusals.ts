import { CardError } from '@app/cards/cards.model';
import type { FastifyRequest } from 'fastify';
import { badRequest, ShopError } from '../core/errors';
import { say } from '../core/language';
import { languageOf } from '../core/request';

const NOT_HERE = say(
  'Diese Karte lässt sich hier nicht verwenden.',
  'Cette carte ne peut pas être utilisée ici.',
  'Questa carta non può essere usata qui.',
  'This card can’t be used here.',
);
const TAKEN = say(
  'Diese Karte gehört zu einem anderen Konto.',
  'Cette carte est liée à un autre compte.',
  'Questa carta appartiene a un altro account.',
  'This card belongs to another account.',
);

/** The app shows these as they are. For the other types it has words of its own. */
const MESSAGES: Record<string, typeof TAKEN> = {
  [CardError.AlreadyLinked]: TAKEN,
  [CardError.InvalidPin]: say(
    'Die PIN ist falsch.',
    'Le code PIN est incorrect.',
    'Il PIN è errato.',
    'The PIN is wrong.',
  ),
  [CardError.TooManyFailedAttempts]: say(
    'Die Karte ist gesperrt. Unser Kundendienst hilft dir weiter.',
    'La carte est bloquée. Notre service clientèle vous aidera.',
    'La carta è bloccata. Il nostro servizio clienti ti aiuta.',
    'The card is blocked. Our customer service team can help.',
  ),
  [CardError.TargetCardLimitReached]: say(
    'Die Zahlkarte ist voll.',
    'La carte de paiement est pleine.',
    'La carta di pagamento è piena.',
    'The payment card is full.',
  ),
  ZelvoAlreadyLinkedError: TAKEN,
  ZelvoSignInRequiredError: say(
    'Melde dich an, um deine Zelvo-Karte hinzuzufügen.',
    'Connectez-vous pour ajouter votre carte Zelvo.',
    'Accedi per aggiungere la tua carta Zelvo.',
    'Sign in to add your Zelvo card.',
  ),
  ZelvoExistsError: say(
    'Dein Konto hat schon eine Zelvo-Karte.',
    'Votre compte a déjà une carte Zelvo.',
    'Il tuo account ha già una carta Zelvo.',
    'Your account already has a Zelvo card.',
  ),
  DpcStatusOutdatedError: say(
    'Dein Punktestand hat sich geändert. Bitte schliesse diese Seite und öffne sie noch einmal.',
    'Votre solde de points a changé. Veuillez fermer cette page, puis la rouvrir.',
    'Il tuo saldo punti è cambiato. Chiudi questa pagina e riaprila.',
    'Your points have changed. Please close this page and open it again.',
  ),
  DpcLimitError: say(
    'So viele Punkte kannst du gerade nicht umwandeln.',
    'Vous ne pouvez pas convertir autant de points pour le moment.',
    'Al momento non puoi convertire così tanti punti.',
    'You can’t convert that many points right now.',
  ),
};

export const refusal = (request: FastifyRequest, errorType: string, details?: object) =>
  new ShopError(400, errorType, (MESSAGES[errorType] ?? NOT_HERE)[languageOf(request)], details);

export const valueIn = (body: unknown, name: string) => (body as Record<string, unknown> | undefined)?.[name];

export function textIn(body: unknown, name: string): string {
  const value = valueIn(body, name);
  if (typeof value !== 'string') throw badRequest(`"${name}" must be a text.`);
  return value;
}
