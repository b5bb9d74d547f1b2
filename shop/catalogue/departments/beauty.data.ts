import { called, shelf } from '../rows';

// prettier-ignore
export const BEAUTY = [
  ...shelf('m_0334', [{ brand: 'Solvea' }], [
    ['2017', '🧼', 'Lavendelseife | Savon à la lavande | Sapone alla lavanda | Lavender soap', '100 g', 290, 'FR'],
    ['4101', '🚿', 'Duschgel Bergminze | Gel douche à la menthe des Alpes | Gel doccia alla menta alpina | Mountain mint shower gel', '250 ml', 280, 'CH', 'vegan', called('Duschmittel docciaschiuma')],
    ['4102', '🛁', 'Schaumbad | Bain moussant | Bagnoschiuma | Bubble bath', '500 ml', 460, 'DE'],
    ['4103', '🧴', 'Bodylotion Mandel | Lait corporel à l’amande | Lozione corpo alla mandorla | Almond body lotion', '400 ml', 590, 'CH'],
  ]),
  ...shelf('m_0335', [{ brand: 'Solvea' }], [
    ['4111', '🧴', 'Kräutershampoo | Shampooing aux herbes | Shampoo alle erbe | Herbal shampoo', '300 ml', 340, 'CH'],
    ['4112', '🧼', 'Festes Shampoo | Shampooing solide | Shampoo solido | Shampoo bar', '60 g', 690, 'CH', 'vegan', 'isNew'],
    ['4113', '🪮', 'Holzkamm | Peigne en bois | Pettine di legno | Wooden comb', '1 piece', 490, 'DE'],
  ]),
  ...shelf('m_0336', [{ brand: 'Dentiva' }], [
    ['4121', '🦷', 'Zahnpasta Sensitive | Dentifrice dents sensibles | Dentifricio per denti sensibili | Sensitive toothpaste', '75 ml', 300, 'CH', { originalPrice: 400 }],
    ['4122', '🪥', 'Zahnbürsten, weich | Brosses à dents souples | Spazzolini morbidi | Soft toothbrushes', '2 piece', 360, 'CH', { originalPrice: 480 }],
    ['4123', '🫧', 'Mundspülung | Bain de bouche | Collutorio | Mouthwash', '500 ml', 420, 'DE', { originalPrice: 560 }],
  ]),
  ...shelf('m_0337', [{ brand: 'Belisse' }], [
    ['4131', '🧴', 'Tagescreme Edelweiss | Crème de jour à l’edelweiss | Crema da giorno alla stella alpina | Edelweiss day cream', '50 ml', 1490, 'CH'],
    ['4132', '💄', 'Lippenstift Himbeere | Rouge à lèvres framboise | Rossetto lampone | Raspberry lipstick', '1 piece', 990, 'IT'],
    ['4133', '💅', 'Nagellack Koralle | Vernis à ongles corail | Smalto corallo | Coral nail polish', '10 ml', 650, 'FR'],
  ]),
  ...shelf('m_0338', [{ brand: 'Solvea' }], [
    ['4141', '🪒', 'Rasierer mit 5 Klingen | Rasoir à 5 lames | Rasoio a 5 lame | Five-blade razor', '1 piece', 1190, 'DE'],
    ['4142', '🫧', 'Rasierschaum | Mousse à raser | Schiuma da barba | Shaving foam', '200 ml', 290, 'DE'],
    ['4143', '🧴', 'Deo-Roller | Déodorant à bille | Deodorante roll-on | Roll-on deodorant', '50 ml', 260, 'CH', called('Deodorant')],
  ]),
  ...shelf('m_0339', [{ brand: 'Solvea' }], [
    ['4151', '☀️', 'Sonnencreme LSF 50 | Crème solaire IP 50 | Crema solare SPF 50 | Sun cream SPF 50', '200 ml', 1390, 'CH'],
    ['4152', '🌴', 'After-Sun-Gel | Gel après-soleil | Gel doposole | After-sun gel', '200 ml', 790, 'CH'],
  ]),
  ...shelf('m_0340', [{ brand: 'Vemo' }], [
    ['4161', '🩹', 'Pflaster, wasserfest | Pansements imperméables | Cerotti impermeabili | Waterproof plasters', '20 piece', 340, 'DE'],
    ['4162', '💊', 'Magnesium-Brausetabletten | Magnésium effervescent | Magnesio effervescente | Effervescent magnesium', '20 piece', 450, 'CH'],
    ['4163', '🌡️', 'Fieberthermometer | Thermomètre médical | Termometro per la febbre | Clinical thermometer', '1 piece', 990, 'CN'],
  ]),
];
