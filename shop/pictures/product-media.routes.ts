/*
 * Serves the drawn pictures and the video pages that product records link to. The energy labels
 * get one fixed route per class when the shop starts, while the turntable frames and films look up
 * their article on each request. A request that fits no article or frame ends in the same
 * not-found error as a wrong address would.
 */
import type { FastifyInstance } from 'fastify';
import { findArticle } from '../catalogue/catalogue';
import { notFound } from '../core/errors';
import { sendPicture } from './art';
import { drawEnergyLabel, ENERGY_COLOURS, energyLabelUrl } from './energy-label';
import { drawTurned, filmPage, FRAMES } from './turntable';

export function productMediaRoutes(web: FastifyInstance): void {
  for (const energyClass of Object.keys(ENERGY_COLOURS)) {
    web.get(energyLabelUrl(energyClass), (_request, reply) => sendPicture(reply, drawEnergyLabel(energyClass)));
  }

  web.get<{ Params: { code: string; file: string } }>('/product-images/:code/:file', ({ params }, reply) => {
    const article = findArticle(web.store, params.code);
    // For 1006_360_07.jpg this yields code 1006 and frame 07. A name of another form yields an
    // empty list, so code is undefined and the series check below fails.
    const [, code, frame] = /^(.+)_360_(\d\d)\.jpg$/.exec(params.file) ?? [];
    const isInSeries = code === params.code && Number(frame) >= 1 && Number(frame) <= FRAMES;
    if (!article?.has360Image || !isInSeries) throw notFound('There is no such picture.');
    return sendPicture(reply, drawTurned(article.emoji, Number(frame)));
  });

  web.get<{ Params: { id: string } }>('/videos/:id', ({ params }, reply) => {
    const article = web.store.articles.find(({ video }) => video?.id === params.id);
    if (!article) throw notFound('There is no such video.');
    const page = filmPage(article.title.en, [article.emoji, ...(article.moreEmojis ?? [])]);
    return reply.type('text/html; charset=utf-8').send(page.text);
  });
}
