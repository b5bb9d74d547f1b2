import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { whenBackOnline } from '@app/shared/loading/when-back-online';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DcChangesService } from '../coupon-changes.service';
import { injectLoadCoupons } from '../coupon-loading';
import { type DcDetailsData, injectOpenCoupons } from '../coupon-pages';
import { childrenOf, codesOf, isGroup, isHidden, isOpen } from '../coupon-rules';
import { DcHide } from '../coupons.actions';
import type { Dc } from '../coupons.model';
import { DcSelectors } from '../coupons.selectors';
import { DcActivations } from './activations';
import { CouponProducts } from './coupon-products';
import { DcApplicableProductsComponent } from './dc-applicable-products.component';
import { DcDetailsSkeletonComponent } from './dc-details-skeleton.component';
import { DcGroupComponent } from './dc-group.component';
import { DcInformationComponent } from './dc-information.component';
import { DcSummaryComponent } from './dc-summary.component';

@Component({
  selector: 'app-dc-details',
  templateUrl: './dc-details.page.html',
  styleUrl: './dc-details.page.scss',
  imports: [
    CollapseComponent,
    DcApplicableProductsComponent,
    DcDetailsSkeletonComponent,
    DcGroupComponent,
    DcInformationComponent,
    DcSummaryComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LoadFailedComponent,
    NoContentPlaceholderComponent,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  providers: [CouponProducts, DcActivations],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcDetailsPage {
  private readonly store = inject(Store);
  private readonly changes = inject(DcChangesService);
  private readonly loadCoupons = injectLoadCoupons(() => !this.dcTile());
  private readonly openCoupons = injectOpenCoupons();
  private readonly handedOver = injectHandOver<DcDetailsData>().data;

  protected readonly dcCode = inject(ActivatedRoute).snapshot.paramMap.get('dcCode') ?? '';
  protected readonly allProductsUrl = `/products/dc/${encodeURIComponent(this.dcCode)}?query=:`;
  protected readonly couponProducts = inject(CouponProducts);
  protected readonly dcTile = this.store.selectSignal(DcSelectors.getDc(this.dcCode));
  protected readonly dcLoad = this.store.selectSignal(DcSelectors.dcLoad);
  protected readonly tabletMode = this.store.selectSignal(DeviceSelectors.tabletMode);

  protected readonly isGroup = isGroup;
  protected readonly isHidden = isHidden;
  protected readonly isOpen = isOpen;
  protected readonly isChangingVisibility = signal(false);
  protected readonly groupDcActivationForbidden = computed(() => !!this.handedOver()?.groupDcDetailActivationForbidden);
  protected readonly analyticsContext = computed(() => ({
    type: ProductListContextType.DcDetails,
    obj: this.dcTile(),
  }));

  private isOnScreen = false;

  constructor() {
    whenBackOnline(() => this.isOnScreen && this.load());
  }

  ionViewWillEnter(): void {
    this.load();
  }

  ionViewDidEnter(): void {
    this.isOnScreen = true;
    this.couponProducts.followScreens();
  }

  ionViewWillLeave(): void {
    this.isOnScreen = false;
    this.couponProducts.rest();
  }

  protected load(): void {
    this.loadCoupons();
    this.couponProducts.load(this.dcCode);
  }

  protected showAllCoupons(): void {
    this.openCoupons(RouteType.ListPage);
  }

  protected hideAllChildren(group: Dc): void {
    void this.changes.send(DcHide, group, codesOf(childrenOf(group).filter(isOpen)));
  }

  protected async toggleVisibility(dc: Dc): Promise<void> {
    this.isChangingVisibility.set(true);
    await this.changes.toggleVisibility(dc);
    this.isChangingVisibility.set(false);
    // The store tells whether it has worked, also when the refusal came inside a successful answer.
    const after = this.dcTile();
    const wasJustHidden = !isHidden(dc) && after && isHidden(after);
    if (wasJustHidden && this.isOnScreen) this.store.dispatch(new NavigateBack());
  }
}
