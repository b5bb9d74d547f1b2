import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronBack, chevronForward } from 'ionicons/icons';
import { type Product, type ProductImage, UsedForEnum } from '../product.model';
import { slidesOf } from './slides';
import { SlidesComponent } from './slides.component';

@Component({
  selector: 'app-images-modal-slider',
  templateUrl: './images-modal-slider.component.html',
  styleUrl: './images-modal-slider.component.scss',
  imports: [HeaderComponent, IonHeader, IonIcon, SlidesComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImagesModalSliderComponent extends ModalScreen {
  readonly images = input<readonly Partial<ProductImage>[]>();
  readonly product = input<Product | null>();
  readonly activeIndex = input(0);
  /** Lets the page follow along, so that it stands at the same slide however the modal is closed. */
  readonly onSlide = input<(index: number) => void>();

  protected readonly icons = { chevronBack, chevronForward };
  protected readonly slides = computed(() => slidesOf(this.images(), UsedForEnum.Large, this.product()));
}
