/*
 * Works out the ingredients and the nutrition table of a food from one row of FOODS, whose figures
 * hold for 100 g or 100 ml. The row is found by article or category, and tableOf then scales its
 * figures twice, once for 100 units and once for a portion. An article without a row gets an empty
 * object, so the caller can spread the result unchecked.
 */
import type { NutritionTable, ProductFacts } from '@app/product/product-facts.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import type { Article } from '../catalogue/catalogue.model';
import { translated } from '../catalogue/rows';
import { say } from '../core/language';
import { FOODS, type Nutrients } from './foods.data';
import { INGREDIENTS } from './ingredients.data';

const ENERGY = say('Energie', 'Énergie', 'Energia', 'Energy');
const PORTION = say('Portion', 'Portion', 'Porzione', 'Portion');
const PORTIONS = say(
  'Portionen pro Packung:',
  'Portions par paquet\u00a0:',
  'Porzioni per confezione:',
  'Portions per pack:',
);
const AS_PREPARED = say('Mit Wasser zubereitet', 'Préparé avec de l’eau', 'Preparato con acqua', 'Prepared with water');

/** In the order of `Nutrients`. */
const ROWS = [
  { name: say('Fett', 'Matières grasses', 'Grassi', 'Fat') },
  {
    name: say(
      'davon gesättigte Fettsäuren',
      'dont acides gras saturés',
      'di cui acidi grassi saturi',
      'of which saturates',
    ),
    indented: true,
  },
  { name: say('Kohlenhydrate', 'Glucides', 'Carboidrati', 'Carbohydrate') },
  { name: say('davon Zucker', 'dont sucres', 'di cui zuccheri', 'of which sugars'), indented: true },
  { name: say('Eiweiss', 'Protéines', 'Proteine', 'Protein') },
  { name: say('Salz', 'Sel', 'Sale', 'Salt') },
];

const COFFEE_AND_TEA = 'm_0200';
/** Their values are for the drink that is made from them. */
const isBrewed = ({ categoryId }: Article) => categoryId === COFFEE_AND_TEA;

/**
 * A piece has no known weight. The 0 brings the number of portions to 0, and the line about
 * portions per pack is then left out.
 */
const GRAMS_OR_MILLILITRES = { g: 1, kg: 1000, ml: 1, cl: 10, l: 1000, piece: 0 };

function foodOf({ code, categoryId = '' }: Article) {
  const rowFor = (name: string) => FOODS.find(([holdsFor]) => holdsFor.split(' ').includes(name));
  // A row for the article itself goes before the row for its category.
  return rowFor(code) ?? rowFor(categoryId);
}

/** Ingredients and nutrition; nothing for what is no food. */
export function foodFacts(article: Article, language: Language): ProductFacts {
  const food = foodOf(article);
  if (!food) return {};
  const [, nutrients, portion, ...ingredients] = food;
  const [amount, packUnit] = article.content;
  const unit = packUnit.endsWith('l') || isBrewed(article) ? 'ml' : 'g';
  // A pack of 500 g with portions of 60 g gives 8.33, shown as 8. Coffee and tea get 0, as the
  // pack holds the dry goods but the portion is the finished drink.
  const portions = isBrewed(article) ? 0 : Math.round((amount * GRAMS_OR_MILLILITRES[packUnit]) / portion);
  const tableFor = (quantity: number) => tableOf(nutrients, quantity, language, isBrewed(article));

  return {
    ingredients: ingredients.map((name) => translated(INGREDIENTS[name])[language]).join(', ') || undefined,
    nutritionInformation: {
      nutritionInformationPerUnit: { description: `100 ${unit}`, nutrients: tableFor(100) },
      nutritionInformationPerPortion: ingredients.length
        ? {
            description: `${PORTION[language]} (${portion} ${unit})`,
            nutrients: tableFor(portion),
            numberOfServingsText: portions ? `${PORTIONS[language]} ${portions}` : undefined,
          }
        : undefined,
    },
  };
}

function tableOf(nutrients: Nutrients, quantity: number, language: Language, isPrepared: boolean) {
  const share = quantity / 100;
  const [fat, , carbohydrate, , protein] = nutrients;
  // Saturates and sugars are skipped because fat and carbohydrate already include them. With 10 g
  // of fat, 50 g of carbohydrate and 8 g of protein, 100 g have 90 + 200 + 32 = 322 kcal. A
  // portion of 30 g has 96.6, shown as 97 kcal and 404 kJ, as both are rounded from the exact
  // value.
  const kilocalories = (9 * fat + 4 * carbohydrate + 4 * protein) * share;
  const energy = {
    name: ENERGY[language],
    assembledValue: `${Math.round(kilocalories * 4.184)} kJ (${Math.round(kilocalories)} kcal)`,
    ...(isPrepared && { footNote: AS_PREPARED[language], footNoteNumber: 1 }),
  };
  // Names and figures are matched by position alone. Number drops a trailing zero, so 3.0 reads 3
  // g.
  const rows = ROWS.map(({ name, indented }, index) => ({
    name: name[language],
    assembledValue: `${Number(((nutrients[index] ?? 0) * share).toFixed(1))} g`,
    indented,
  }));
  return [energy, ...rows] satisfies NutritionTable['nutrients'];
}
