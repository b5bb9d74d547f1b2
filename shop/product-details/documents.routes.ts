/*
 * Offers two kinds of PDF for a product, the eco score of a food and the allergens of a wine. A
 * request picks its article, its language and the function for its kind, which returns a Sheet or
 * undefined if the article has no such document. One drawing routine then lays out either kind, so
 * a further document needs only a function that fills a Sheet.
 */
import { LANGUAGE_CODES, type Language } from '@app/shell/i18n/i18n.model';
import type { FastifyInstance } from 'fastify';
import { requireArticle } from '../catalogue/catalogue';
import type { Article } from '../catalogue/catalogue.model';
import { notFound } from '../core/errors';
import { type Localized, say } from '../core/language';
import { emojiPicture, makePdf, type Pdf, sendPdf } from '../documents/pdf';
import { ECO_LETTERS, type EcoGrade } from './eco-score.model';
import { ecoGradeOf, isSwiss } from './general-facts';
import { SULPHITES } from './wine-facts';

type Line = [label: Localized, value: Localized];

const [INK, MUTED, LINE, TINT] = ['#222428', '#5d6a72', '#e6e1da', '#fdecd9'];
/* In points, on A5. */
const MARGIN = 32;
/**
 * An A5 page is about 420 points wide, which leaves 355 between two margins of 32.
 */
const WIDTH = 355;

const YES = say('Ja', 'Oui', 'Sì', 'Yes');
const NO = say('Nein', 'Non', 'No', 'No');
const ORIGIN = say('Herkunft', 'Origine', 'Origine', 'Origin');

const ECO = {
  title: say('Umweltnote', 'Note environnementale', 'Punteggio ambientale', 'Eco score'),
  shortWays: say('Kurze Transportwege', 'Transports courts', 'Trasporti brevi', 'Short transport route'),
  organic: say('Biologische Landwirtschaft', 'Agriculture biologique', 'Agricoltura biologica', 'Organic farming'),
  note: say(
    'Die Note reicht von A+ bis E−. Sie geht von der Art des Lebensmittels aus; kurze Wege und biologische Landwirtschaft verbessern sie um je zwei Stufen.',
    'La note va de A+ à E−. Elle part du type d’aliment\u00a0; des transports courts et l’agriculture biologique l’améliorent chacun de deux crans.',
    'Il punteggio va da A+ a E−. Parte dal tipo di alimento; trasporti brevi e agricoltura biologica lo migliorano di due livelli ciascuno.',
    'Grades run from A+ to E−. They start from the kind of food; a short transport route and organic farming each add two steps.',
  ),
};

const ALLERGENS = {
  title: say('Allergene', 'Allergènes', 'Allergeni', 'Allergens'),
  fining: say(
    'Mit Ei oder Milch geschönt',
    'Collé à l’œuf ou au lait',
    'Chiarificato con uova o latte',
    'Fined with egg or milk',
  ),
  note: say(
    'Die Angaben stammen vom Weingut. Massgebend ist die Etikette der Flasche.',
    'Ces indications proviennent du domaine. L’étiquette de la bouteille fait foi.',
    'Le indicazioni provengono dalla cantina. Fa fede l’etichetta della bottiglia.',
    'These details come from the winery. The label on the bottle is what counts.',
  ),
};

/**
 * The grade decides the layout: with it drawSheet adds the scale of letters and starts the lines
 * lower down.
 */
interface Sheet {
  title: Localized;
  grade?: EcoGrade;
  lines: Line[];
  note: Localized;
}

/** The documents that a product's page links to. */
export function productDocumentRoutes(web: FastifyInstance): void {
  // The keys become part of the address. ecoFields in details-record.ts builds its link with
  // eco-score, so the two must change together.
  const sheets: Record<string, (article: Article) => Sheet | undefined> = {
    'eco-score': (article) => ecoSheet(article, ecoGradeOf(web.store, article)),
    allergens: allergenSheet,
  };

  for (const [kind, sheetOf] of Object.entries(sheets)) {
    const path = `/documents/${kind}/:language/:code.pdf`;
    web.get<{ Params: { language: string; code: string } }>(path, async ({ params }, reply) => {
      const article = requireArticle(web.store, params.code);
      // Looking the language up in the list turns a free string into a Language, and leaves
      // undefined for one that the shop does not speak.
      const language = LANGUAGE_CODES.find((code) => code === params.language);
      const sheet = sheetOf(article);
      if (!language || !sheet) throw notFound('There is no such document.');
      const options = { size: 'A5', margin: MARGIN, lang: language, info: { Title: sheet.title[language] } };
      return sendPdf(reply, await makePdf(options, (pdf) => drawSheet(pdf, sheet, article, language)));
    });
  }
}

function ecoSheet(article: Article, grade?: EcoGrade): Sheet | undefined {
  const lines: Line[] = [
    [ORIGIN, article.origin],
    [ECO.shortWays, isSwiss(article) ? YES : NO],
    [ECO.organic, article.organic ? YES : NO],
  ];
  // Without a grade this returns undefined, which the route answers with not found.
  return grade && { title: ECO.title, grade, lines, note: ECO.note };
}

function allergenSheet({ wine, origin }: Article): Sheet | undefined {
  const lines: Line[] = [
    [ORIGIN, origin],
    [SULPHITES.containment, SULPHITES.allergen],
    [ALLERGENS.fining, NO],
  ];
  return wine && { title: ALLERGENS.title, lines, note: ALLERGENS.note };
}

async function drawSheet(pdf: Pdf, { title, grade, lines, note }: Sheet, article: Article, language: Language) {
  // The band comes first because a PDF paints in order, and whatever is drawn later lies on top.
  // It spans the whole page and ignores the margins.
  pdf.rect(0, 0, pdf.page.width, 150).fill(TINT);
  pdf.image(await emojiPicture(article.emoji, TINT), MARGIN + WIDTH - 90, 30, { width: 90 });
  pdf.fillColor(INK).font('bold').fontSize(22).text(title[language], MARGIN, 42);
  // The title may run from 32 to 282 and then wraps, which keeps it clear of the picture that
  // starts at 297.
  pdf.font('regular').fontSize(14).text(article.title[language], MARGIN, 74, { width: 250 });

  if (grade) drawScale(pdf, grade, 180);
  // The scale takes up 180 to 248, so the lines start at 270 below it, or at 170 right under the
  // band.
  const top = grade ? 270 : 170;
  for (const [index, [label, value]] of lines.entries()) {
    const y = top + index * 36;
    // The colour has to be set anew for each line, since the rule drawn at the end of the previous
    // one leaves its own fill colour behind.
    pdf.fillColor(INK).fontSize(13);
    pdf.font('bold').text(label[language], MARGIN, y + 10);
    pdf.font('regular').text(value[language], MARGIN, y + 10, { width: WIDTH, align: 'right' });
    pdf.rect(MARGIN, y + 35, WIDTH, 1).fill(LINE);
  }
  pdf.fillColor(MUTED).fontSize(12);
  pdf.text(note[language], MARGIN, top + lines.length * 36 + 20, { width: WIDTH, lineGap: 3 });
}

/** The five letters side by side, the product's own standing out. */
function drawScale(pdf: Pdf, grade: EcoGrade, top: number): void {
  // Five letters share 355 points, 71 each, of which 4 stay free as a gap.
  const width = WIDTH / ECO_LETTERS.length;
  for (const [index, { letter, ground, ink }] of ECO_LETTERS.entries()) {
    const isOwn = letter === grade.letter;
    const [height, fontSize] = isOwn ? [68, 32] : [36, 16];
    const x = MARGIN + index * width;
    // All boxes are centred on top + 34. The product's own fills the full 68 points, the others
    // run from 16 to 52.
    pdf.roundedRect(x, top + 34 - height / 2, width - 4, height, 10).fill(ground);
    pdf.fillColor(ink).font('bold').fontSize(fontSize);
    pdf.text(isOwn ? grade.name : letter, x, top + 34 - fontSize * 0.6, { width: width - 4, align: 'center' });
  }
}
