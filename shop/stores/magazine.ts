import { LANGUAGE_CODES, type Language } from '@app/shell/i18n/i18n.model';
import type { FastifyInstance } from 'fastify';
import { articlesIn, OFFERS } from '../catalogue/catalogue';
import type { Article } from '../catalogue/catalogue.model';
import { francs } from '../catalogue/pricing';
import { contentText } from '../catalogue/product-record';
import { promotionText } from '../catalogue/promotions';
import { say } from '../core/language';
import { addDays, dotted, swissTime } from '../core/time';
import { emojiPicture, makePdf, type Pdf, sendPdf } from '../documents/pdf';
import type { Store } from '../store';
import { requireBranch } from './branches';
import { MAGAZINE_PATH } from './magazine-address';
import { stockOf } from './stock';
import type { Branch } from './stores.model';

const TITLE = say('Aktionen der Woche', 'Actions de la semaine', 'Promozioni della settimana', 'This week’s offers');
const INSTEAD = say('statt', 'au lieu de', 'invece di', 'was');
const SMALL_PRINT = say(
  'Preise in CHF, solange der Vorrat reicht.',
  'Prix en CHF, dans la limite des stocks disponibles.',
  'Prezzi in CHF, fino a esaurimento scorte.',
  'Prices in CHF, while stocks last.',
);

const [INK, MUTED, ORANGE, PROMO] = ['#222428', '#5d6a72', '#ff8b00', '#ffdd47'];
const TINTS = ['#fdecd9', '#e4f1e0', '#e2eef4', '#fbe6e2', '#faf0cb'];

/* In points, on A4. */
const MARGIN = 36;
const HEAD = 118;
const COLUMNS = 3;
const OFFERS_PER_PAGE = 9;
const CARD = { width: 165, picture: 124, stepX: 179, stepY: 222 };

/** Monday to Sunday: "13.05.2030 – 19.05.2030". */
function weekAround(now: number): string {
  const { date } = swissTime(now);
  const monday = addDays(date, -((new Date(date).getUTCDay() + 6) % 7));
  return [monday, addDays(monday, 6)].map(dotted).join(' – ');
}

function drawFrame(pdf: Pdf, branch: Branch, week: string, language: Language): void {
  const { line1, line2, postalCode, town } = branch.address;
  pdf.rect(0, 0, pdf.page.width, HEAD).fill(ORANGE);
  pdf.fillColor(INK).font('bold').fontSize(32).text(TITLE[language], MARGIN, 30);
  pdf.font('regular').fontSize(14).text(`${branch.name} · ${week}`, MARGIN, 74);
  const foot = `${line1} ${line2}, ${postalCode} ${town} · ${SMALL_PRINT[language]}`;
  pdf.fillColor(MUTED).fontSize(9);
  pdf.text(foot, MARGIN, pdf.page.height - 28);
}

async function drawOffer(pdf: Pdf, article: Article, place: number, language: Language): Promise<void> {
  const x = MARGIN + (place % COLUMNS) * CARD.stepX;
  const y = HEAD + 24 + Math.floor(place / COLUMNS) * CARD.stepY;
  const tint = TINTS[place % TINTS.length] ?? '#ffffff';
  pdf.roundedRect(x, y, CARD.width, CARD.picture, 12).fill(tint);
  pdf.image(await emojiPicture(article.emoji, tint), x + 35, y + 14, { width: 95 });

  const name = `${article.title[language]}, ${contentText(article, language)}`;
  pdf.fillColor(INK).font('bold').fontSize(10.5);
  pdf.text(name, x, y + CARD.picture + 6, { width: CARD.width, height: 28, ellipsis: true });

  const label = y + CARD.picture + 38;
  const promotion = promotionText(article)?.[language] ?? '';
  const width = Math.max(62, pdf.fontSize(9).widthOfString(promotion) + 12);
  pdf.rect(x, label, width, 16).fill(INK);
  pdf.rect(x, label + 16, width, 28).fill(PROMO);
  pdf.fillColor('#ffffff').text(promotion, x + 6, label + 3);
  pdf.fillColor(INK).fontSize(18);
  pdf.text(francs(article.price), x + 6, label + 19);
  if (!article.originalPrice) return;
  pdf.fillColor(MUTED).font('regular').fontSize(9);
  pdf.text(`${INSTEAD[language]} ${francs(article.originalPrice)}`, x + width + 6, label + 27, { lineBreak: false });
}

/** The reduced products that the store has in stock. */
function magazineOffers(store: Store, { vstId }: Branch): Article[] {
  const isReduced = (article: Article) => !article.onlineOnly && !article.bundle && promotionText(article);
  return articlesIn(store, OFFERS).filter((article) => isReduced(article) && stockOf(vstId, article.code) > 0);
}

function makeMagazine(store: Store, branch: Branch, language: Language): Promise<Buffer> {
  const week = weekAround(store.now());
  const info = { Title: `${TITLE[language]} · ${branch.name}` };
  return makePdf({ margin: 0, lang: language, info, displayTitle: true }, async (pdf) => {
    drawFrame(pdf, branch, week, language);
    for (const [index, article] of magazineOffers(store, branch).entries()) {
      const place = index % OFFERS_PER_PAGE;
      if (index > 0 && place === 0) drawFrame(pdf.addPage(), branch, week, language);
      await drawOffer(pdf, article, place, language);
    }
  });
}

export function magazineRoutes(web: FastifyInstance): void {
  for (const language of LANGUAGE_CODES) {
    web.get<{ Params: { vstId: string } }>(`${MAGAZINE_PATH}${language}/:vstId.pdf`, async ({ params }, reply) =>
      sendPdf(reply, await makeMagazine(web.store, requireBranch(params.vstId), language)),
    );
  }
}
