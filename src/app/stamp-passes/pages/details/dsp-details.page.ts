import { ChangeDetectionStrategy, Component, computed, inject, type OnDestroy, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { DcBadgeComponent } from '@app/coupons/widgets/dc-badge.component';
import { ProductListContextType } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { RefreshDirective } from '@app/shared/loading/loading.directives';
import { whenBackOnline } from '@app/shared/loading/when-back-online';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { TabSwipeComponent } from '@app/shared/tab-swipe/tab-swipe.component';
import type { Segment } from '@app/shared/tab-swipe/tab-swipe.model';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { DeviceSelectors } from '@common/device/device.selectors';
import { ignore } from '@common/utils/ignore';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import type { Subscription } from 'rxjs';
import { DspChangesService } from '../../stamp-pass-changes.service';
import { injectLoadStampPasses, injectRefreshStampPasses, injectStampPassPages } from '../../stamp-pass-pages';
import { canBeJoined, isActive, isVisible } from '../../stamp-pass-rules';
import type { Dsp } from '../../stamp-passes.model';
import { DspSelectors } from '../../stamp-passes.selectors';
import { DspService } from '../../stamp-passes.service';
import { DspMissingComponent } from '../dsp-missing.component';
import { DspSummaryComponent } from '../dsp-summary.component';
import { DspApplicableProductsComponent } from './dsp-applicable-products.component';
import { DspInfoConditionsComponent } from './dsp-info-conditions.component';
import { DspInfoDetailsComponent } from './dsp-info-details.component';
import { DspAllLevelsComponent, DspCurrentLevelComponent } from './dsp-levels.components';

const CURRENT_LEVEL: Segment = { id: 'current-level', name: 'app.dsp.details.current.level' };
const ALL_LEVELS: Segment = { id: 'all-levels', name: 'app.dsp.details.all.levels' };

@Component({
  selector: 'app-dsp-details',
  templateUrl: './dsp-details.page.html',
  styleUrl: './dsp-details.page.scss',
  imports: [
    CollapseComponent,
    DcBadgeComponent,
    DspAllLevelsComponent,
    DspApplicableProductsComponent,
    DspCurrentLevelComponent,
    DspInfoConditionsComponent,
    DspInfoDetailsComponent,
    DspMissingComponent,
    DspSummaryComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    RefreshDirective,
    SafeHtmlPipe,
    SitewideBannerComponent,
    TabSwipeComponent,
    ThrottledClickDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspDetailsPage implements OnDestroy {
  private readonly store = inject(Store);
  private readonly changes = inject(DspChangesService);
  private readonly dspService = inject(DspService);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly loadPasses = injectLoadStampPasses(() => !this.dspTile());
  private readonly dspCode = inject(ActivatedRoute).snapshot.paramMap.get('dspCode') ?? '';

  protected readonly SEGMENTS = [CURRENT_LEVEL, ALL_LEVELS];
  protected readonly pullToRefresh = injectRefreshStampPasses();
  protected readonly canBeJoined = canBeJoined;
  protected readonly isActive = isActive;
  protected readonly pages = injectStampPassPages();
  protected readonly dspTile = this.store.selectSignal(DspSelectors.getDsp(this.dspCode));
  protected readonly dspLoad = this.store.selectSignal(DspSelectors.dspLoad);
  protected readonly tabletMode = this.store.selectSignal(DeviceSelectors.tabletMode);

  protected readonly activeSegment = signal(CURRENT_LEVEL);
  protected readonly isChangingVisibility = signal(false);
  protected readonly products = signal<Product[]>([]);
  protected readonly allProductsCount = signal<number | undefined>(undefined);
  protected readonly analyticsContext = computed(() => ({
    type: ProductListContextType.DspDetails,
    obj: this.dspTile(),
  }));

  private productsRequest?: Subscription;
  private isOnScreen = false;

  constructor() {
    whenBackOnline(() => this.isOnScreen && this.load());
  }

  ionViewWillEnter(): void {
    this.isOnScreen = true;
    this.load();
  }

  ionViewWillLeave(): void {
    this.rest();
  }

  ngOnDestroy(): void {
    this.rest();
  }

  protected load(): void {
    this.loadPasses();
    this.productsRequest?.unsubscribe();
    this.productsRequest = this.dspService
      .getProductsSpecificDsp(this.dspCode)
      .pipe(this.dropAfterLogout)
      .subscribe({
        next: (answer) => {
          this.products.set(answer?.products ?? []);
          this.allProductsCount.set(answer?.pagination?.totalResults);
        },
        // The page is whole without the products.
        error: ignore,
      });
  }

  protected toggleParticipation(dsp: Dsp): void {
    void this.changes.toggleParticipation(dsp);
  }

  protected async toggleVisibility(dsp: Dsp): Promise<void> {
    this.isChangingVisibility.set(true);
    const hasChanged = await this.changes.toggleVisibility(dsp);
    this.isChangingVisibility.set(false);
    const wasJustHidden = hasChanged && isVisible(dsp);
    if (wasJustHidden && this.isOnScreen) this.store.dispatch(new NavigateBack());
  }

  private rest(): void {
    this.isOnScreen = false;
    this.productsRequest?.unsubscribe();
  }
}
