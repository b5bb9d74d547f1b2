import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ProductAvailabilityComponent } from '@app/locations/widgets/product-availability.component';
import { ProductTileComponent } from '@app/product-tiles/product-tile/product-tile.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import type { Product } from '@app/product/product.model';
import { StepperComponent } from '@app/product/stepper/stepper.component';
import { injectConfirm, YES_OR_NO } from '@app/shared/confirm';
import { HeaderComponent } from '@app/shared/header/header.component';
import { injectOpenModal } from '@app/shared/open-modal';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { TrackSearchEvent } from '@app/shell/analytics/analytics.actions';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { injectOpenListPage } from '../../list-pages';
import { ChoiceModalComponent } from '../../rows/choice-modal.component';
import { DeleteEntry, UpdateEntries } from '../shopping-list.actions';
import { type ShoppingListEntry, ShoppingListUnit } from '../shopping-list.model';
import { ShoppingListSelectors } from '../shopping-list.selectors';
import { WaitingEdit } from '../../waiting-edit';
import { injectEntryOfRoute } from './entry-of-route';
import { MissingEntryComponent } from './missing-entry.component';
import { ShoppingListTextEntryComponent } from './shopping-list-text-entry.component';

const USUAL_MAX_QUANTITY = 10_000;

const NO_UNIT = 'none';
type UnitChoice = ShoppingListUnit | typeof NO_UNIT;

const unitLabel = (unit: UnitChoice) => (unit === NO_UNIT ? 'app.general.none' : `app.general.unit.${unit}`);

/** One entry of the shopping list. There is no save button: every edit goes to the list by itself. */
@Component({
  selector: 'app-shopping-list-product-details',
  templateUrl: './shopping-list-product-details.page.html',
  styleUrl: './shopping-list-product-details.page.scss',
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    MissingEntryComponent,
    ProductAvailabilityComponent,
    ProductTileComponent,
    ShoppingListTextEntryComponent,
    SitewideBannerComponent,
    StepperComponent,
    ThrottledClickDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListProductDetailsPage {
  private readonly store = inject(Store);
  private readonly confirm = injectConfirm();
  private readonly openModal = injectOpenModal();
  private readonly openListPage = injectOpenListPage();
  private readonly productPages = injectProductPages();
  private readonly stored = injectEntryOfRoute();

  /** What was deleted here stays on screen while the page slides away. */
  private readonly deleted = signal<ShoppingListEntry | undefined>(undefined);
  protected readonly entry = computed(() => this.stored() ?? this.deleted());

  protected readonly analyticsContext: ProductListContext = {
    type: ProductListContextType.ProductDetailOnUserShoppingList,
  };
  protected readonly unitLabel = computed(() => unitLabel(this.entry()?.unit ?? NO_UNIT));
  protected readonly maxQuantity = computed(() => {
    const limit = this.entry()?.product?.maxQuantity ?? -1;
    return limit === -1 ? USUAL_MAX_QUANTITY : limit;
  });

  protected readonly name = new WaitingEdit<string>({
    delayMs: 800,
    isComplete: (name) => name.trim() !== '',
    isBlocked: () => this.isSyncing(),
    save: (name) => {
      if (name !== this.stored()?.name) this.update({ name });
    },
  });

  protected readonly quantity = new WaitingEdit<number>({
    delayMs: 1000,
    isBlocked: () => this.isSyncing(),
    save: (quantity, isCutShort) => this.saveQuantity(quantity, isCutShort),
  });

  /** The browser's forward button can lead here again, to an entry that can no longer be edited. */
  ionViewWillEnter(): void {
    this.deleted.set(undefined);
  }

  protected showProductDetails(product: Product): void {
    const isOnlyAtTheButcher = product.butcherHitPromotion && product.isRetailOnlyProduct;
    if (product.available && !isOnlyAtTheButcher) this.productPages.openDetails(product);
  }

  protected async showUnitsPicker(): Promise<void> {
    const units: UnitChoice[] = [NO_UNIT, ...Object.values(ShoppingListUnit)];
    const initial = this.stored()?.unit ?? NO_UNIT;
    const chosen = await this.openModal(ChoiceModalComponent<UnitChoice>, {
      label: 'app.general.unit',
      inputs: {
        heading: 'app.general.unit',
        choices: units.map((value) => ({ value, label: unitLabel(value) })),
        initial,
        cancelButton: 'app.general.cancel',
        applyButton: 'app.general.finish',
        dontTrackScreen: true,
      },
    });
    if (chosen && chosen !== initial) this.update({ unit: chosen === NO_UNIT ? null : chosen });
  }

  protected chooseProduct(): void {
    void this.name.flush();
    const entry = this.stored();
    if (!entry) return;
    this.store.dispatch(new TrackSearchEvent({ searchTerm: entry.name, isSearchForShoppingListTextEntry: true }));
    this.openListPage('shopping-list-product-chooser', entry.uuid, RouteType.Page);
  }

  protected deleteEntry(): void {
    const entry = this.stored();
    if (!entry || this.deleted()) return;
    this.deleted.set(entry);
    this.store.dispatch([new DeleteEntry(entry), new NavigateBack()]);
  }

  /** A 0 stands for a deletion, which has to be confirmed. Whoever leaves with a 0 on screen has not confirmed it. */
  private async saveQuantity(quantity: number, isCutShort: boolean): Promise<void> {
    const entry = this.stored();
    if (!entry || quantity === entry.quantity) return;
    if (quantity >= 1) this.update({ quantity });
    else if (!isCutShort) await this.askToDelete();
  }

  private async askToDelete(): Promise<void> {
    const isConfirmed = await this.confirm({
      title: 'app.general.delete',
      message: 'app.shoppinglist.deleteProduct.question',
      ...YES_OR_NO,
    });
    if (isConfirmed) this.deleteEntry();
  }

  private update(fields: Partial<ShoppingListEntry>): void {
    const entry = this.stored();
    if (entry) this.store.dispatch(new UpdateEntries([{ ...entry, ...fields }], this.analyticsContext));
  }

  private isSyncing(): boolean {
    const entry = this.stored();
    return !!entry && this.store.selectSnapshot(ShoppingListSelectors.isEntrySyncing(entry));
  }
}
