import { ChangeDetectionStrategy, Component, computed, inject, type OnDestroy, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SetGenericProductListConfig } from '@app/catalogue/generic-list/generic-product-list.actions';
import { asSegment } from '@app/core/http/rest';
import { ProductCardsComponent } from '@app/product-tiles/product-carousel/product-cards.component';
import { ProductListContextType } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import type { Recipe } from '@app/product/recipe.model';
import { RecipesService } from '@app/product/recipes.service';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { injectOpenPage } from '@app/shared/open-page';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { TrackProductListView } from '@app/shell/analytics/analytics.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { DeviceSelectors } from '@common/device/device.selectors';
import { injectText } from '@common/i18n/text';
import type { ViewDidEnter, ViewDidLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { type Observable, Subject, takeUntil } from 'rxjs';
import { VemoAppItemComponent } from '../vemo-apps/vemo-app-item.component';
import { RecipeIngredientsComponent } from './recipe-ingredients.component';
import { RecipeOverviewComponent } from './recipe-overview.component';
import { RecipeSkeletonComponent } from './recipe-skeleton.component';

/** The products of a slider, null until they have arrived, and its name in analytics. */
const slider = (id: string) => ({
  products: signal<Product[] | null>(null),
  context: { type: ProductListContextType.ProductListSlider, id },
});
type Slider = ReturnType<typeof slider>;

/** A recipe of the recipe platform Mealbo, with the products and the wines for it. */
@Component({
  selector: 'recipe',
  templateUrl: './recipe.component.html',
  styleUrl: './recipe.component.scss',
  imports: [
    CollapseComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LoadFailedComponent,
    NoContentPlaceholderComponent,
    ProductCardsComponent,
    RecipeIngredientsComponent,
    RecipeOverviewComponent,
    RecipeSkeletonComponent,
    SitewideBannerComponent,
    TranslatePipe,
    VemoAppItemComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecipeComponent implements ViewDidEnter, ViewDidLeave, OnDestroy {
  private readonly store = inject(Store);
  private readonly recipes = inject(RecipesService);
  private readonly openInTab = injectOpenPage().openInTab;
  private readonly text = injectText();
  private readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id');
  private readonly left$ = new Subject<void>();

  protected readonly tabletMode = this.store.selectSignal(DeviceSelectors.tabletMode);
  protected readonly recipe = signal<Recipe | null | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  /** There is no recipe with this id, so another try would not help. */
  protected readonly isUnknown = computed(() => !this.id || this.recipe() === null);
  protected readonly usedProducts = slider('recipeProducts');
  protected readonly relatedWines = slider('recipeRelatedWines');
  protected readonly mealboApp = inject(VemoAppsService)
    .getStaticVemoApps()
    .find(({ title }) => title.toLowerCase().includes('mealbo'));

  /** Leaving cancels what is under way, so every entry asks for whatever is still missing. */
  ionViewDidEnter(): void {
    const recipe = this.recipe();
    if (recipe) this.showSliders(recipe);
    else this.loadRecipeInfos();
  }

  ionViewDidLeave(): void {
    this.left$.next();
  }

  ngOnDestroy(): void {
    this.left$.next();
  }

  protected loadRecipeInfos(): void {
    if (!this.id) return;
    this.hasFailed.set(false);
    this.recipes
      .getRecipeById(this.id)
      .pipe(takeUntil(this.left$))
      .subscribe((recipe) => {
        this.recipe.set(recipe);
        this.hasFailed.set(recipe === undefined);
        if (recipe) this.showSliders(recipe);
      });
  }

  protected clickAllProducts({ id, title }: Recipe): void {
    this.openList({
      url: `/recipes/${asSegment(id)}/products`,
      title: this.text('app.recipe.products'),
      listTitle: `${this.text('app.recipe.title')} ${title}`,
      saveAsList: true,
      addToCart: true,
    });
  }

  protected clickAllWines({ id }: Recipe): void {
    this.openList({
      url: `/recipes/${asSegment(id)}/wines`,
      title: this.text('app.recipe.wines'),
      saveAsList: false,
      addToCart: false,
    });
  }

  protected dispatchAnalyticsView({ context, products }: Slider): void {
    this.store.dispatch(new TrackProductListView({ context, listItemCount: products()?.length ?? 0 }));
  }

  private showSliders({ id }: Recipe): void {
    this.show(this.usedProducts, this.recipes.getProductsOfRecipe(id));
    this.show(this.relatedWines, this.recipes.getRelatedWines(id));
  }

  private show(shown: Slider, fetched$: Observable<Product[]>): void {
    // The service turns a failure into an empty list, so an empty one is asked for again.
    if (shown.products()?.length) return this.dispatchAnalyticsView(shown);
    fetched$.pipe(takeUntil(this.left$)).subscribe((products) => {
      shown.products.set(products);
      this.dispatchAnalyticsView(shown);
    });
  }

  private openList(list: Omit<SetGenericProductListConfig['payload'], 'uuid'>): void {
    const uuid = crypto.randomUUID();
    this.store.dispatch(new SetGenericProductListConfig({ uuid, ...list }));
    this.openInTab(`generic_product_list/${uuid}`, RouteType.ListPage);
  }
}
