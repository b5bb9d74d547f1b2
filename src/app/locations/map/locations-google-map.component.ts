import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { DismissLoadingSpinner, DisplayLoadingSpinner } from '@app/shell/app/app.actions';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { locateOutline } from 'ionicons/icons';
import { debounceTime, Subject } from 'rxjs';
import { FavoritesService } from '../favorites.service';
import { StoreStock } from '../item/store-stock.directive';
import type { GeoPoint, MapRegion, StoreLocation } from '../locations.model';
import { GeolocationService } from './geolocation.service';
import { GoogleMapsApiService } from './google-maps-api.service';
import { InfoWindowComponent } from './info-window.component';
import type { DrawnMap } from './map.model';
import { markerIcon, storeMarker, userMarker } from './markers';

const SWITZERLAND = { center: { latitude: 46.796619, longitude: 8.229563 }, zoom: 9, background: '#F5F3F0' };
const SEARCH_AFTER_DRAG_MS = 750;

/** Stores as markers, each with its info window, and the phone's position among them. */
@Component({
  selector: 'app-locations-google-map',
  templateUrl: './locations-google-map.component.html',
  styleUrl: './locations-google-map.component.scss',
  imports: [InfoWindowComponent, IonIcon, LoadFailedComponent, TranslatePipe],
  host: {
    // Kept from the page, whose swipe back would take over a drag that starts near the edge.
    '(touchstart)': '$event.stopPropagation()',
    '(mousedown)': '$event.stopPropagation()',
    '(keydown)': 'followKey($event)',
  },
  // The map's library builds its own elements, which scoped styles would not reach.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsGoogleMapComponent extends StoreStock {
  private readonly store = inject(Store);
  private readonly maps = inject(GoogleMapsApiService);
  private readonly geolocation = inject(GeolocationService);
  private readonly favorites = inject(FavoritesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly text = injectText();
  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  private readonly info = viewChild.required<ElementRef<HTMLElement>>('info');

  readonly locations = input<StoreLocation[]>();
  readonly geoLocationButton = input(true);
  readonly infoWindowsDetails = input(true);
  readonly isGeolocated = input(false);
  readonly mapBoundsChangedByUser = output<MapRegion>();

  protected readonly locateOutline = locateOutline;
  protected readonly hasFailed = signal(false);
  protected readonly opened = signal<StoreLocation | undefined>(undefined);

  private readonly map = signal<DrawnMap | undefined>(undefined);
  private readonly userPosition = signal<GeoPoint | undefined>(undefined);
  private readonly drags = new Subject<void>();
  private isFitted = false;
  private focusBeforeInfo: Element | null = null;

  private readonly markers = computed(() => {
    const stores = (this.locations() ?? []).map((location) => {
      const icon = markerIcon(
        this.dataToDisplay(),
        this.favorites.isFavorite(location.vstId),
        this.overviewAt(location),
      );
      return storeMarker(location, icon, this.infoWindowsDetails());
    });
    const position = this.userPosition();
    return position ? [...stores, userMarker(position, this.text('app.locations.map.yourPosition'))] : stores;
  });

  constructor() {
    super();
    afterNextRender(() => void this.createMap());
    effect(() => this.drawMarkers());
    effect(() => {
      if (this.map() && this.locations()?.length === 0) untracked(() => this.tellNoStores());
    });
    // After rendering, because the window is measured as it opens.
    afterRenderEffect(() => this.showInfo());
    this.drags.pipe(debounceTime(SEARCH_AFTER_DRAG_MS), takeUntilDestroyed()).subscribe(() => this.reportRegion());
    this.destroyRef.onDestroy(() => this.map()?.destroy());
  }

  protected async createMap(): Promise<void> {
    this.hasFailed.set(false);
    try {
      // The position comes first, so that the first view takes it in.
      const [provider] = await Promise.all([this.maps.loadScript(), this.isGeolocated() && this.locateUser()]);
      const map = await provider.createMap(this.ground().nativeElement, {
        ...SWITZERLAND,
        onMarkerTap: (vstId) => this.openInfo(vstId),
        onMapTap: () => this.opened.set(undefined),
        onDragEnd: () => this.drags.next(),
      });
      if (this.destroyRef.destroyed) map.destroy();
      else this.map.set(map);
    } catch {
      this.hasFailed.set(true);
    }
  }

  protected async centerOnUser(): Promise<void> {
    const position = await this.locateUser();
    if (!position || this.destroyRef.destroyed) return;
    this.map()?.panTo(position);
    this.reportRegion();
  }

  protected followKey({ key, target }: KeyboardEvent): void {
    const movesMap = key.startsWith('Arrow') && !(target as Element).closest('button, [role="button"]');
    if (movesMap) this.drags.next();
    if (key !== 'Escape' || !this.opened()) return;
    this.opened.set(undefined);
    if (this.focusBeforeInfo instanceof HTMLElement) this.focusBeforeInfo.focus({ preventScroll: true });
  }

  /** A position is asked for once. A refusal is not remembered: the person may have changed the settings since. */
  private async locateUser(): Promise<GeoPoint | undefined> {
    if (!this.userPosition()) {
      this.store.dispatch(new DisplayLoadingSpinner());
      this.userPosition.set(await this.geolocation.geolocateUser());
      this.store.dispatch(new DismissLoadingSpinner());
    }
    return this.userPosition();
  }

  private drawMarkers(): void {
    const [map, markers] = [this.map(), this.markers()];
    if (!map || !this.locations()) return;
    if (!this.isFitted && markers.length) map.fit(markers.map(({ point }) => point));
    this.isFitted = true;
    this.opened.set(undefined);
    map.setMarkers(markers);
  }

  private openInfo(vstId: string): void {
    this.focusBeforeInfo = document.activeElement;
    this.opened.set(this.locations()?.find((location) => location.vstId === vstId));
  }

  private showInfo(): void {
    const [map, opened] = [this.map(), this.opened()];
    if (!opened) return map?.closeInfo();
    const content = this.info().nativeElement;
    map?.openInfo(opened.vstId, content);
    (content.querySelector('button') ?? content).focus({ preventScroll: true });
  }

  private reportRegion(): void {
    const view = this.map()?.view();
    if (view && view.zoom > 0) this.mapBoundsChangedByUser.emit({ center: view.center, ne: view.ne, sw: view.sw });
  }

  private tellNoStores(): void {
    const message = 'app.locations.search.byMap.noResultsFound';
    this.store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Information }));
  }
}
