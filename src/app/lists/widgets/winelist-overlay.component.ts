/*
 * Shows a wine with its stars and note, built from two layers: the stored item below, the person's
 * edits on top. The edits start from a tasting that an earlier save left unsaved, if there is one.
 * Saving sends the merged result to the store and closes at once, so a failure surfaces through
 * the store and not in this modal.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import type { Product } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { selectWith } from '@app/shared/select-with';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { WinelistSetTastedProperties } from '../wine-list/wine-list.actions';
import { LONGEST_WINE_NOTE, type Tasting } from '../wine-list/wine-list.model';
import { WinelistSelectors } from '../wine-list/wine-list.selectors';

const ONLY_LINE_FEEDS = /^\n+$/;

/** The modal in which a customer rates a wine and writes a note that nobody else sees. */
@Component({
  selector: 'app-winelist-overlay',
  templateUrl: './winelist-overlay.component.html',
  styleUrl: './winelist-overlay.component.scss',
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    IonTextarea,
    ProductContentComponent,
    ProductPictureComponent,
    RatingStarsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinelistOverlayComponent extends ModalScreen {
  private readonly store = inject(Store);

  readonly product = input.required<Product>();
  /** Openers pass it; the overlay looks the same everywhere. */
  readonly inProductDetails = input(false);

  /**
   * Passed as a function because a required input can't be read yet while the fields are being
   * initialised.
   */
  private readonly item = selectWith(() => WinelistSelectors.getItem(this.product().code));
  /** Starts with what could not be saved last time. */
  private readonly edits = linkedSignal<Partial<Tasting>>(
    () => this.store.selectSnapshot(WinelistSelectors.getUnsavedTasting(this.product().code)) ?? {},
  );

  /** A field follows the wine list until the person has touched it. */
  protected readonly tasting = computed((): Tasting => ({ ...this.item(), ...this.edits() }));
  protected readonly longestNote = LONGEST_WINE_NOTE;

  /**
   * Only the given fields join the edits. After `edit({ note: 'Plums' })` the rating still comes
   * from the wine list, so a reload that turns 3 stars into 1 shows here.
   */
  protected edit(fields: Partial<Tasting>): void {
    this.edits.update((edits) => ({ ...edits, ...fields }));
  }

  protected save(): void {
    const { rating, note: typed } = this.tasting();
    // A note of nothing but line feeds, such as three of them, becomes the empty string, which
    // clears the stored note where null would keep it. Line feeds between words stay.
    const note = typed && ONLY_LINE_FEEDS.test(typed) ? '' : typed;
    this.store.dispatch(new WinelistSetTastedProperties({ productId: this.product().code, note, rating }));
    this.closeModal();
  }
}
