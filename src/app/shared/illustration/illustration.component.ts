import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type Piece, type SceneName, SCENES } from './illustration.model';

/** A still life on a coloured circle, as wide as its host. Pieces may reach a little beyond the circle. */
@Component({
  selector: 'app-illustration',
  template: `
    @for (piece of pieces(); track piece) {
      <img
        alt=""
        draggable="false"
        [src]="'assets/illustrations/' + piece.art + '.webp'"
        [style.left.%]="piece.x"
        [style.top.%]="piece.y"
        [style.width.%]="piece.size"
        [style.rotate.deg]="piece.turn"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
      aspect-ratio: 1;
      border-radius: 50%;
    }

    img {
      position: absolute;
      aspect-ratio: 1;
      translate: -50% -50%;
    }
  `,
  host: { 'aria-hidden': 'true', '[style.background]': 'ground()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IllustrationComponent {
  readonly scene = input<SceneName>('member');

  protected readonly ground = computed(() => `var(--vemo-${SCENES[this.scene()].ground})`);
  protected readonly pieces = computed<Piece[]>(() => SCENES[this.scene()].pieces);
}
