import { ChangeDetectionStrategy, Component, computed, type ElementRef, input, signal, viewChild } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { FRAME_COUNT, frameUrl } from './frames';
import { RepeatWhileHeldDirective } from './repeat-while-held.directive';
import { TurnGesturesDirective } from './turn-gestures.directive';
import { Turntable } from './turntable';

const ZOOM_STEP = 0.1;

@Component({
  selector: 'app-product-three-sixty-viewer',
  templateUrl: './product-three-sixty-viewer.component.html',
  styleUrl: './product-three-sixty-viewer.component.scss',
  imports: [HeaderComponent, IonHeader, RepeatWhileHeldDirective, TranslatePipe, TurnGesturesDirective],
  host: {
    '(document:keydown.arrowleft)': 'turntable.turn(1)',
    '(document:keydown.arrowright)': 'turntable.turn(-1)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductThreeSixtyViewerComponent extends ModalScreen {
  private readonly picture = viewChild.required<ElementRef<HTMLElement>>('picture');

  readonly productCode = input.required<string>();

  protected readonly turntable = new Turntable(() => this.picture().nativeElement.offsetWidth);
  protected readonly hasFailed = signal(false);

  /** All are in the page from the start, so that turning never waits for a picture. */
  protected readonly frames = computed(() =>
    Array.from({ length: FRAME_COUNT }, (_, index) => frameUrl(this.productCode(), index)),
  );

  protected readonly transform = computed(() => {
    const { x, y, z } = this.turntable.view();
    return `translate(${x}px, ${y}px) scale(${z})`;
  });

  protected readonly buttons = [
    { icon: 'assets/icons/icon_turn_left.svg', label: 'app.product.media.turnLeft', act: () => this.turntable.turn(1) },
    {
      icon: 'assets/icons/icon_zoom_in.svg',
      label: 'app.product.media.zoomIn',
      act: () => this.turntable.zoomBy(ZOOM_STEP),
    },
    {
      icon: 'assets/icons/icon_zoom_out.svg',
      label: 'app.product.media.zoomOut',
      act: () => this.turntable.zoomBy(-ZOOM_STEP),
    },
    {
      icon: 'assets/icons/icon_turn_right.svg',
      label: 'app.product.media.turnRight',
      act: () => this.turntable.turn(-1),
    },
  ];
}
