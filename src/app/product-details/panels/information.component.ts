import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { type Product, ShopInShopType } from '@app/product/product.model';
import { JoinPipe } from '@app/shared/pipes/join.pipe';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { OpenUrl, OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { injectText } from '@common/i18n/text';
import { isWebAddress } from '@common/utils/is-web-address';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DIET_CATEGORIES } from '../product-details.model';
import { injectOpenPdf } from './open-pdf';
import { ShowLessMoreTextComponent } from './show-less-more-text.component';

type Label = NonNullable<Product['labels']>[number];

const DIETS = [
  { flag: 'lactoseFree', icon: 'assets/icons/label_lactose_free.svg', text: 'product.detail.lactos.free' },
  { flag: 'glutenFree', icon: 'assets/icons/label_gluten_free.svg', text: 'product.detail.gluten.free' },
  { flag: 'vegan', icon: 'assets/icons/label_vegan.svg', text: 'product.detail.vegan' },
  { flag: 'vegetarian', icon: 'assets/icons/label_vegetarian.svg', text: 'product.detail.vegetarian' },
] as const;

const categoryUrl = (code = '') => `/tabs/products/category/${encodeURIComponent(code)}`;

/** The descriptive and regulatory facts of a product that is no wine. Only the blocks that it has data for show. */
@Component({
  selector: 'app-pd-exp-information',
  templateUrl: './information.component.html',
  styleUrl: './information.component.scss',
  imports: [JoinPipe, SafeHtmlPipe, ShowLessMoreTextComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpInformationComponent {
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly openPdf = injectOpenPdf();

  readonly product = input.required<Product>();

  protected readonly GLOBAL_LABELS = URLS.HOST;
  protected readonly GLOBAL_SAFETY_NOTES = URLS.HOST + URLS.ASSETS.SAFETY_NOTES;
  protected readonly dietCategories = DIET_CATEGORIES;

  protected readonly diets = computed(() => DIETS.filter(({ flag }) => this.product()[flag]));
  /** The server marks allergens by setting them in bold. */
  protected readonly marksAllergens = computed(() => !!this.product().ingredients?.includes('<b>'));
  protected readonly ecoGrade = computed(() => this.product().ecoScore?.replace('_PLUS', '+').replace('_MINUS', '−'));

  protected readonly productDescription = computed(() => {
    const { description, itemLongDescription, regulatedProductName, newProduct } = this.product();
    const given = description || itemLongDescription || regulatedProductName;
    return given || (newProduct ? this.text('product.noInformation') : '');
  });

  protected readonly boxSize = computed(() => {
    const { shopInShopType, minNumberOfPortions, maxNumberOfPortions } = this.product();
    if (shopInShopType !== ShopInShopType.FARMERSMARKET || !minNumberOfPortions || !maxNumberOfPortions) return null;
    return { minNumberOfPersons: minNumberOfPortions, maxNumberOfPersons: maxNumberOfPortions };
  });

  protected openLabelUrl({ id, url = '' }: Label): void {
    this.store.dispatch(isWebAddress(url) ? new OpenUrlInSystemBrowser(url) : new OpenUrl(categoryUrl(id)));
  }

  protected openCategoryList(code: string): void {
    this.store.dispatch(new NavigateToPage({ route: { url: categoryUrl(code), routeType: RouteType.ListPage } }));
  }

  protected openEcoPdf(url?: string): void {
    if (url) void this.openPdf(url);
  }
}
