import { ENVIRONMENT } from '@app/core/environment/environment';
import type { WidgetItem } from './widgets.model';

const { MY_VEMO, OFFERS } = ENVIRONMENT.CATEGORIES;

function link(labelKey: string, url: string, icon: string, trackingName: string, special?: Partial<WidgetItem>) {
  return {
    labelKey,
    longLabelKey: labelKey,
    active: true,
    showInHome: true,
    displayConditionsLogout: true,
    displayConditionsLoginShop: true,
    displayConditionsLoginZelvo: true,
    url,
    relativePath: true,
    icon,
    trackingName,
    ...special,
  };
}

export const defaultWidgetItems: WidgetItem[] = [
  link('app.myVemo.title', `tabs/products?segment=${MY_VEMO}`, 'icon_myvemo.svg', 'Mein Vemo', {
    relativePath: false,
    displayOnFirstPositionAfterMerge: true,
  }),
  link('app.filials.titleSmall', 'locations', 'icon_stores.svg', 'Filialen'),
  link('app.login.benefits.zelvoId.dc.title', 'digital-coupons', 'icon_bon.svg', 'Bons'),
  link('app.login.benefits.zelvoId.dsp.title', 'dsp', 'icon_sammelpass.svg', 'Sammelpässe', { active: false }),
  link('app.shoppingList.titleSmall', 'lists?segment=shopping-list', 'icon_shopping_list.svg', 'Einkaufszettel'),
  link('app.my_orders', 'lists?segment=orders', 'icon_orders-history.svg', 'Meine Einkäufe', {
    displayConditionsLogout: false,
  }),
  link('app.widgets.zelvoAndCards', 'cards', 'icon_zelvoid.svg', 'Zelvo / Karten'),
  link('app.widgets.mylist', 'lists?segment=my-lists', 'tabbar_lists.svg', 'Meine Listen', {
    active: false,
    displayConditionsLogout: false,
  }),
  link('app.widgets.weeklyPromo', `category/${OFFERS}`, 'icon_discounts.svg', 'Wochenaktionen', { active: false }),
  link('app.more.uvalia.title', 'uvalia', 'icon_wine_cellar.svg', 'Uvalia Club', {
    active: false,
    longLabelKey: 'app.widgets.uvaliaErleben',
  }),
];
