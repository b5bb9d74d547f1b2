import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import type { RadioGroupChangeEventDetail } from '@ionic/angular';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';

/**
 * A radio group whose choice goes to the server at once. An accepted one leads back to the cart; after a refused one
 * the tick returns to what the cart holds.
 */
@Directive({
  selector: 'ion-radio-group[appDeliveryChoice]',
  host: { '(ionChange)': 'follow($event)', '(keydown.enter)': 'send()', '(keyup.space)': 'send()' },
})
export class DeliveryChoiceDirective {
  private readonly store = inject(Store);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly group = inject<ElementRef<HTMLIonRadioGroupElement>>(ElementRef).nativeElement;

  /** Dispatches the choice. */
  readonly appDeliveryChoice = input.required<(value: string) => Observable<unknown>>();
  /** What the cart holds; the same binding ticks it in the group. */
  readonly value = input<string>();

  private isSending = false;

  /** The arrow keys tick every radio that they pass, so with a keyboard only Enter and Space choose. */
  protected follow(change: Event): void {
    const { event } = (change as CustomEvent<RadioGroupChangeEventDetail>).detail;
    if (!(event instanceof KeyboardEvent)) this.send();
  }

  protected send(): void {
    const chosen = this.group.value as string | undefined;
    if (!chosen || chosen === this.value() || this.isSending) return;

    const backToCart = new NavigateToPage({
      route: { url: '/shopping-cart', routeType: RouteType.DetailPage },
      // Or the browser's back button would reopen the choice.
      options: { animationDirection: 'back', replaceUrl: true },
    });
    this.isSending = true;
    this.appDeliveryChoice()(chosen)
      .pipe(this.dropAfterLogout)
      .subscribe({
        next: () => {
          // The phone's back button works under the spinner, and may have led anywhere by now.
          if (!this.destroyRef.destroyed) this.store.dispatch(backToCart);
        },
        error: () => (this.group.value = this.value()),
      })
      .add(() => (this.isSending = false));
  }
}
