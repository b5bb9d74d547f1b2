/** From the best grade to the worst. */
export const ECO_LETTERS = [
  { letter: 'A', ground: '#21702a', ink: '#ffffff' },
  { letter: 'B', ground: '#54ba53', ink: '#222428' },
  { letter: 'C', ground: '#ffdd47', ink: '#222428' },
  { letter: 'D', ground: '#ff8b00', ink: '#222428' },
  { letter: 'E', ground: '#c4261d', ink: '#ffffff' },
];

const STEPS = [
  { suffix: '_PLUS', sign: '+' },
  { suffix: '', sign: '' },
  { suffix: '_MINUS', sign: '−' },
];

/** All fifteen, from the best to the worst. */
export const ECO_GRADES = ECO_LETTERS.flatMap((colours) =>
  STEPS.map(({ suffix, sign }) => ({ ...colours, code: colours.letter + suffix, name: colours.letter + sign })),
);
export type EcoGrade = (typeof ECO_GRADES)[number];
