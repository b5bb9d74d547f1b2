import type { Article } from './catalogue.model';
import { BABY_AND_CHILD } from './departments/baby-and-child.data';
import { BAKERY } from './departments/bakery.data';
import { BEAUTY } from './departments/beauty.data';
import { BUNDLES } from './departments/bundles.data';
import { CHEESE } from './departments/cheese.data';
import { COUNTERS } from './departments/counters.data';
import { DAIRY } from './departments/dairy.data';
import { DRINKS } from './departments/drinks.data';
import { FROZEN_FOOD } from './departments/frozen-food.data';
import { FRUIT_AND_VEGETABLES } from './departments/fruit-and-vegetables.data';
import { GIFTS } from './departments/gifts.data';
import { HOUSEHOLD } from './departments/household.data';
import { MEALS } from './departments/meals.data';
import { MEAT_AND_FISH } from './departments/meat-and-fish.data';
import { PANTRY } from './departments/pantry.data';
import { SWEETS_AND_SNACKS } from './departments/sweets-and-snacks.data';
import { WINE } from './departments/wine.data';

/** In the order in which a list shows them unless it is sorted. */
export const ARTICLES: Article[] = [
  ...FRUIT_AND_VEGETABLES,
  ...DAIRY,
  ...BAKERY,
  ...MEAT_AND_FISH,
  ...CHEESE,
  ...COUNTERS,
  ...FROZEN_FOOD,
  ...PANTRY,
  ...SWEETS_AND_SNACKS,
  ...DRINKS,
  ...MEALS,
  ...WINE,
  ...HOUSEHOLD,
  ...BEAUTY,
  ...BABY_AND_CHILD,
  ...GIFTS,
  ...BUNDLES,
];
