import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { InfoBoxComponent } from '@app/shared/info-box/info-box.component';
import { ItemCarouselComponent } from '@app/shared/item-carousel/item-carousel.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { ProductTileSkeletonComponent } from '@app/shared/product-tile-skeleton/product-tile-skeleton.component';
import type { Sorting } from '@app/shared/products-sort/products-sort.model';
import { ProductsSortService } from '@app/shared/products-sort/products-sort.service';
import { TabSwipeComponent } from '@app/shared/tab-swipe/tab-swipe.component';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { art, DEPARTMENTS, PASS_SEGMENTS, PRODUCTS, say, TWO_SEGMENTS } from './samples';

@Component({
  selector: 'gallery-widgets',
  templateUrl: './widgets.component.html',
  styleUrls: ['./gallery.scss', './widgets.component.scss'],
  imports: [
    CollapseComponent,
    InfoBoxComponent,
    IonButton,
    IonSkeletonText,
    ItemCarouselComponent,
    NoContentPlaceholderComponent,
    ProductTileSkeletonComponent,
    TabSwipeComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetsComponent {
  private readonly productsSort = inject(ProductsSortService);
  protected readonly tutorials = inject(TutorialService);

  protected readonly say = say;
  protected readonly art = art;
  protected readonly products = PRODUCTS;
  protected readonly placeholders = Array<null>(6).fill(null);
  protected readonly bars = { departments: DEPARTMENTS, two: TWO_SEGMENTS, passes: PASS_SEGMENTS };

  protected readonly department = signal(DEPARTMENTS[1]);
  protected readonly half = signal(TWO_SEGMENTS[0]);
  protected readonly pass = signal(PASS_SEGMENTS[1]);
  protected readonly overlaysOpened = signal(0);
  protected readonly sortResult = signal('');
  private initialSorting?: Sorting;

  protected async sort(mostPurchased: boolean): Promise<void> {
    const { initialSorting } = this;
    const result = await this.productsSort.ask({ screenId: '/gallery/sort', mostPurchased, initialSorting });
    this.initialSorting = result?.selectedSorting ?? initialSorting;
    this.sortResult.set(JSON.stringify(result ?? null));
  }
}
