import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
} from '@angular/core';
import { RedirectType } from '@app/auth/auth.model';
import { injectWebSitePageUrl } from '@app/auth/web-site-page';
import { TickBoxComponent } from '@app/lists/widgets/tick-box.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { StepperComponent } from '@app/product/stepper/stepper.component';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { injectText } from '@common/i18n/text';
import { ActionSheetController } from '@common/ui/ionic';
import { scrollDuration } from '@common/ui/scrolling';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { SetQuantityOfRequestEntry, SetReasonOfRequestEntry } from '../order-complaint.actions';
import { ComplaintReason, type OrderComplaintRequestEntry, productOf, reasonKey } from '../order-complaint.model';

/** One ordered product. Once it is ticked, it asks what is wrong and with how many. */
@Component({
  selector: 'app-complaint-choice',
  templateUrl: './complaint-choice.component.html',
  styleUrl: './complaint-choice.component.scss',
  imports: [ProductPictureComponent, StepperComponent, ThrottledClickDirective, TickBoxComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComplaintChoiceComponent {
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly actionSheets = inject(ActionSheetController);
  private readonly text = injectText();
  private readonly webSitePageUrl = injectWebSitePageUrl();

  readonly entry = input.required<OrderComplaintRequestEntry>();
  readonly reasons = input.required<string[]>();

  protected readonly reasonKey = reasonKey;
  protected readonly product = computed(() => productOf(this.entry()));
  protected readonly isTicked = computed(() => this.entry().quantity > 0);
  protected readonly needsCustomerService = computed(() => this.entry().complaintReason === ComplaintReason.OTHER);

  protected toggle(): void {
    this.store.dispatch(new SetQuantityOfRequestEntry(this.entry(), this.isTicked() ? 0 : 1));
    this.keepInView();
  }

  /** The stepper reports a last change as it goes, which must not tick a product that has just been unticked. */
  protected setQuantity(quantity: number): void {
    if (this.isTicked()) this.store.dispatch(new SetQuantityOfRequestEntry(this.entry(), quantity));
  }

  protected async chooseReason(): Promise<void> {
    const choose = (reason: string) => {
      this.store.dispatch(new SetReasonOfRequestEntry(this.entry(), reason));
      this.keepInView();
    };
    const sheet = await this.actionSheets.create({
      header: this.text('app.orders.complaint.create.selectReason'),
      buttons: [
        ...this.reasons().map((reason) => ({ text: this.text(reasonKey(reason)), handler: () => choose(reason) })),
        { text: this.text('app.general.cancel'), role: 'cancel' },
      ],
    });
    await sheet.present();
  }

  protected openCustomerService(): void {
    this.store.dispatch(new IabLoad({ url: this.webSitePageUrl(RedirectType.CUSTOMER_FORM) }));
  }

  private keepInView(): void {
    const behavior = scrollDuration() ? 'smooth' : 'instant';
    afterNextRender(() => this.element.scrollIntoView({ block: 'nearest', behavior }), { injector: this.injector });
  }
}
