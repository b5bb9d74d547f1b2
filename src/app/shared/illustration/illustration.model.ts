export interface Piece {
  /** A name from scripts/shipped-art.json. */
  art: string;
  /** Its centre and its width, in per cent of the circle. */
  x: number;
  y: number;
  size: number;
  /** Degrees, clockwise. */
  turn?: number;
}

interface Scene {
  ground: 'orange' | 'blue' | 'purple';
  /** From back to front. */
  pieces: Piece[];
}

export const SCENES = {
  member: {
    ground: 'orange',
    pieces: [
      { art: 'baguette', x: 34, y: 31, size: 63, turn: -30 },
      { art: 'lettuce', x: 63, y: 32, size: 48, turn: 8 },
      { art: 'lemon', x: 69, y: 53, size: 32, turn: -12 },
      { art: 'tomato', x: 47, y: 51, size: 40 },
      { art: 'basket', x: 50, y: 65, size: 88 },
    ],
  },
  cards: {
    ground: 'orange',
    pieces: [
      { art: 'phone', x: 39, y: 46, size: 76, turn: -10 },
      { art: 'card', x: 65, y: 69, size: 62, turn: 8 },
    ],
  },
  location: {
    ground: 'orange',
    pieces: [
      { art: 'map', x: 49, y: 58, size: 78, turn: -6 },
      { art: 'pin', x: 50, y: 31, size: 52 },
      { art: 'heart', x: 80, y: 82, size: 34, turn: 14 },
    ],
  },
  cart: {
    ground: 'orange',
    pieces: [
      { art: 'baguette', x: 33, y: 40, size: 54, turn: -50 },
      { art: 'lettuce', x: 60, y: 43, size: 48, turn: -20 },
      { art: 'tomato', x: 44, y: 60, size: 28 },
      { art: 'trolley', x: 48, y: 61, size: 84 },
    ],
  },
  reviews: {
    ground: 'orange',
    pieces: [
      { art: 'speech', x: 50, y: 52, size: 88 },
      { art: 'strawberry', x: 20, y: 82, size: 36, turn: -12 },
      { art: 'star', x: 31, y: 50, size: 22, turn: -10 },
      { art: 'star', x: 50, y: 47, size: 26 },
      { art: 'star', x: 69, y: 50, size: 22, turn: 10 },
    ],
  },
  list: {
    ground: 'orange',
    pieces: [
      { art: 'clipboard', x: 48, y: 50, size: 80, turn: -7 },
      { art: 'tomato', x: 76, y: 82, size: 40, turn: 8 },
    ],
  },
  wine: {
    ground: 'purple',
    pieces: [
      { art: 'wine', x: 46, y: 48, size: 80 },
      { art: 'grapes', x: 74, y: 77, size: 46 },
      { art: 'cheese', x: 24, y: 82, size: 38 },
    ],
  },
  coupons: {
    ground: 'blue',
    pieces: [
      { art: 'ticket', x: 46, y: 40, size: 68, turn: -18 },
      { art: 'voucher', x: 55, y: 67, size: 72, turn: 8 },
    ],
  },
  stamps: {
    ground: 'blue',
    pieces: [
      { art: 'trophy', x: 48, y: 54, size: 74 },
      { art: 'star', x: 80, y: 80, size: 32, turn: 14 },
    ],
  },
  game: {
    ground: 'blue',
    pieces: [
      { art: 'gift', x: 45, y: 48, size: 70, turn: -7 },
      { art: 'die', x: 75, y: 79, size: 42, turn: 10 },
    ],
  },
  selfScanning: {
    ground: 'blue',
    pieces: [
      { art: 'lettuce', x: 30, y: 42, size: 42, turn: -20 },
      { art: 'tomato', x: 46, y: 52, size: 32 },
      { art: 'basket', x: 38, y: 62, size: 72 },
      { art: 'phone', x: 74, y: 52, size: 66, turn: 12 },
    ],
  },
  terms: {
    ground: 'orange',
    pieces: [
      { art: 'page', x: 47, y: 51, size: 78, turn: -7 },
      { art: 'pen', x: 76, y: 64, size: 50 },
    ],
  },
  privacy: {
    ground: 'blue',
    pieces: [
      { art: 'shield', x: 48, y: 50, size: 76 },
      { art: 'locked', x: 74, y: 76, size: 46, turn: 8 },
    ],
  },
} satisfies Record<string, Scene>;
export type SceneName = keyof typeof SCENES;
