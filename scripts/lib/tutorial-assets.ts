/*
 * Draws one SVG still life for each numbered entry in the table and writes it below
 * src/assets/tutorials. prepareTutorialAssets walks the table, splits each string into its emojis
 * and passes them to drawStillLife, whose SVG text goes straight to write. The table key and the
 * slide number form the file name, so slide 2 of 'listen/listen' becomes listen/listen_2.svg.
 */
import { svg } from '../../shop/core/markup';
import { drawEmoji, picture } from '../../shop/pictures/art';
import { write } from './files';

/** Each slide's picture, by its number: the subject, what stands before it, and perhaps what peeps out behind it. */
const PICTURES: Record<string, Record<number, string>> = {
  'frischetheke/frischetheke': { 1: '🥩 🧀 🐟', 2: '⚖️ 🥩 🌿', 3: '🧀 🔪', 4: '🚚 🧊 🐟' },
  'listen/listen': {
    1: '📋 🍅 🥖',
    2: '📝 ✅',
    3: '🗂️ 🥐 🎂',
    4: '🔖 🍓',
    5: '📋 ✏️ 🗑️',
    6: '🛒 🍋 🥛',
    7: '📱 🔄 ☁️',
  },
  'schnelleinstiege/schnelleinstiege': { 1: '📱 ⚡', 2: '🧭 🏷️ 💳', 3: '📱 ✏️ ⭐' },
  'bons/Bons': {
    1: '🎟️ 🪙 🍓',
    2: '🎟️ ✅',
    3: '🛒 🎟️ 🪙',
    4: '🎟️ ↩️',
    5: '🎟️ 👈 ⭐',
    6: '🔍 🎟️',
    7: '🗂️ 🎟️ 🧾',
  },
  'sammelpasse/Sammelpasse': {
    1: '🏆 ⭐ ☕',
    2: '📱 👆',
    3: '🧺 ⭐ 🥖',
    4: '🪜 🏆 ⭐',
    5: '🎁 🎟️ 🎉',
    6: '☕ 👈 ⏸️',
    7: '🗂️ 🏆 🎁',
  },
  'deliveryconditions/lieferbedingungen': { 1: '🚚 🥦 🏠', 3: '📅 ⏰', 4: '📦 🪙', 5: '🛍️ 📍', 6: '🛒 ✏️ 🌙' },
  'paymentcard/Zahlkarte': { 1: '📱 💳', 2: '💳 🪙 ⭐', 3: '👛 🎁 🪙', 4: '🛒 📱', 5: '🧾 🔒' },
  'giftcard/Geschenkkarte': { 1: '🎁 📱', 2: '💳 📷 🔑', 3: '🛒 🎁', 4: '💻 🎁', 5: '💳 🎁', 6: '📅 🎁' },
  'offlinepurchases/einkaeufe': { 1: '🛍️ 🧾', 2: '📱 ⭐ 🛒', 3: '🧾 🛡️', 4: '🛒 🥕 📋', 5: '🔍 🧾' },
};

/** The slides' pictures hold no words, so one serves all languages. */
export function prepareTutorialAssets(): void {
  for (const [name, slides] of Object.entries(PICTURES)) {
    for (const [number, emojis] of Object.entries(slides)) {
      // The split is at single spaces, so a doubled space in the table would yield an empty entry
      // and shift the emojis after it.
      write(`src/assets/tutorials/${name}_${number}.svg`, drawStillLife(emojis.split(' ')));
    }
  }
}

function drawStillLife([subject = '', before = '', behind]: string[]): string {
  // SVG paints in document order, so the emoji behind has to come first and the one in front last.
  // With only two emojis, behind is undefined and nothing is drawn for it.
  const scene = svg`<circle cx="160" cy="140" r="128" fill="#fff" opacity=".7"/>
    ${behind ? drawEmoji(behind, 66, 70, 100, -14) : ''}
    ${drawEmoji(subject, 156, 136, 184, -4)}
    ${drawEmoji(before, 246, 210, 116, 10)}`;
  return picture(320, 280, scene).text;
}
