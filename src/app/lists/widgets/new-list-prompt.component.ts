import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import type { RestError } from '@app/core/http/rest-error.model';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { TrackAddItemToUserCustomList, TrackListCreate } from '@app/shell/analytics/analytics.actions';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { injectText } from '@common/i18n/text';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { CreateNewList } from '../my-lists/my-lists.actions';
import { isValidListName, ListNameFieldComponent } from './list-name-field.component';
import { withTodaysDate } from './with-todays-date';

const THROTTLE_MS = 750;

/** Sideways, in pixels, at every tenth of a second. */
const SHAKE = [0, -1, 2, -4, 4, -4, 4, -4, 2, -1, 0];

/** Asks for a name and creates the list, with these products if there are any. */
@Component({
  selector: 'app-new-list-prompt',
  templateUrl: './new-list-prompt.component.html',
  styleUrl: './new-list-prompt.component.scss',
  imports: [BusyLabelComponent, IonButton, ListNameFieldComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewListPromptComponent extends ModalScreen<true> {
  private readonly store = inject(Store);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly text = injectText();
  private readonly field = viewChild.required(ListNameFieldComponent);

  /** The proposed name: a translation key or a text. Today's date takes the place of "dd.mm.yyyy" in it. */
  readonly listName = input<string>();
  readonly products = input<Product[]>();
  readonly analyticsContext = input<ProductListContext>();

  protected readonly name = linkedSignal(() => this.formatListNameDate());
  protected readonly isValid = computed(() => isValidListName(this.name()));
  protected readonly isLoading = signal(false);
  private lastSubmit = -Infinity;

  ionViewDidEnter(): void {
    this.field().focus();
  }

  protected throttleListCreation(submit: Event): void {
    submit.preventDefault();
    if (!this.isValid() || this.isLoading() || Date.now() - this.lastSubmit < THROTTLE_MS) return;
    this.lastSubmit = Date.now();
    this.submitNewListName();
  }

  private submitNewListName(): void {
    this.track();
    this.isLoading.set(true);
    // It stays busy while it closes, so that a late tap cannot make a second list.
    this.store.dispatch(new CreateNewList(this.name(), this.products())).subscribe({
      complete: () => this.closeModal(true),
      error: (failure: RestError) => {
        if (failure.isOutcomeUnknown) {
          // The list may exist, and the overview below is about to show whether it does.
          this.closeModal();
          return;
        }
        this.isLoading.set(false);
        this.shake();
      },
    });
  }

  private formatListNameDate(): string {
    const proposed = this.listName();
    const language = this.store.selectSnapshot(I18nSelectors.currentLang);
    return proposed ? withTodaysDate(this.text(proposed), language) : '';
  }

  private track(): void {
    const context = this.analyticsContext();
    if (!context) return;
    const additions = this.products()?.map((product) => new TrackAddItemToUserCustomList({ product, context }));
    this.store.dispatch([new TrackListCreate({ context }), ...(additions ?? [])]);
  }

  private shake(): void {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    this.host.animate({ transform: SHAKE.map((pixels) => `translateX(${pixels}px)`) }, 1000);
  }
}
