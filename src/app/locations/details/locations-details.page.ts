import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { untilNextTry } from '@app/shared/picture-tries';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { navigateOutline } from 'ionicons/icons';
import { tap } from 'rxjs';
import { FavoriteButtonComponent } from '../item/favorite-button.component';
import { StoreLogoComponent } from '../item/store-logo.component';
import type { StoreLocation } from '../locations.model';
import { LocationsService } from '../locations.service';
import { LocationsGoogleMapComponent } from '../map/locations-google-map.component';
import { OpeningHoursComponent } from './opening-hours.component';
import { RoutePlannerService } from './route-planner.service';

const MISSING_PICTURE = `${ENVIRONMENT.URLS.HOST}/_ui/desktop/theme-blue/images/missing-store-320x240.jpg`;

@Component({
  selector: 'app-locations-details',
  templateUrl: './locations-details.page.html',
  styleUrl: './locations-details.page.scss',
  imports: [
    FavoriteButtonComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonSkeletonText,
    LineWhenScrolledComponent,
    LoadFailedComponent,
    LocationsGoogleMapComponent,
    OpeningHoursComponent,
    StoreLogoComponent,
    ThrottledClickDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsDetailsPage {
  private readonly locations = inject(LocationsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly vstId = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';

  protected readonly navigateOutline = navigateOutline;
  protected readonly routePlanner = inject(RoutePlannerService);
  protected readonly tabletMode = inject(Store).selectSignal(DeviceSelectors.tabletMode);
  protected readonly status = new LoadStatus();
  protected readonly location = signal<StoreLocation | undefined>(undefined);
  protected readonly viewIsDisplayed = signal(false);
  protected readonly imgLoaded = signal(false);
  protected readonly imgFailed = untilNextTry(false);
  protected readonly picture = computed(() => {
    const own = this.location()?.storeImages?.[0]?.url;
    return own && !this.imgFailed() ? own : MISSING_PICTURE;
  });

  constructor() {
    this.load();
  }

  ionViewWillEnter(): void {
    if (this.status.hasFailed()) this.load();
  }

  ionViewDidEnter(): void {
    this.viewIsDisplayed.set(true);
  }

  protected load(): void {
    const details$ = this.locations.getLocationDetails(this.vstId).pipe(
      tap((location) => this.location.set(location)),
      takeUntilDestroyed(this.destroyRef),
    );
    void this.status.follow(details$);
  }
}
