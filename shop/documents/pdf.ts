import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';
import type { FastifyReply } from 'fastify';
import { ROOT } from '../../scripts/lib/files';
import { emojiFile } from '../pictures/art';

export type Pdf = PDFKit.PDFDocument;

const WEIGHTS = { regular: 500, bold: 800 };

/** Not with the shop, which starts faster without it. Whoever offers a document can ask for it beforehand. */
export const loadPdfKit = async () => (await import('pdfkit')).default;

/** An A4 document with the fonts "regular" and "bold". */
export async function makePdf(options: PDFKit.PDFDocumentOptions, draw: (pdf: Pdf) => unknown): Promise<Buffer> {
  const PdfDocument = await loadPdfKit();
  const pdf = new PdfDocument({ size: 'A4', ...options });
  for (const [name, weight] of Object.entries(WEIGHTS)) {
    pdf.registerFont(name, join(ROOT, `node_modules/@fontsource/figtree/files/figtree-latin-${weight}-normal.woff`));
  }
  await draw(pdf.font('regular'));
  pdf.end();
  return buffer(pdf);
}

/** A PDF takes no WebP, so the picture is laid on its ground and made a JPEG. */
export async function emojiPicture(emoji: string, ground: string): Promise<Buffer> {
  const { createCanvas, loadImage } = await import('@napi-rs/canvas');
  const art = await loadImage(readFileSync(emojiFile(emoji)));
  const canvas = createCanvas(art.width, art.height);
  const pen = canvas.getContext('2d');
  pen.fillStyle = ground;
  pen.fillRect(0, 0, art.width, art.height);
  pen.drawImage(art, 0, 0);
  return canvas.encode('jpeg', 90);
}

export const sendPdf = (reply: FastifyReply, pdf: Buffer) => reply.type('application/pdf').send(pdf);
