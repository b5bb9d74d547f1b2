import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  type OnDestroy,
  output,
  signal,
} from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { trashOutline } from 'ionicons/icons';

const OPTION_WIDTH = 80;
/** A finger never rests quite still: below this a movement is still a tap. */
const SLOP = 10;

/**
 * A row that slides aside for its delete button, by finger or mouse, and when the keyboard reaches that button.
 * Plain HTML, because `ion-item-sliding` is too dear for a list of hundreds.
 */
@Component({
  selector: 'app-swipe-row',
  template: `
    <div class="track" [class.dragged]="isDragged()" [style.--offset.px]="offset()">
      <ng-content />
      @if (!disabled()) {
        <button
          type="button"
          class="delete"
          [attr.aria-label]="'app.lists.deleteNamed' | translate: { name: name() }"
          (click)="delete($event)"
        >
          <ion-icon [icon]="icon" aria-hidden="true" />
        </button>
      }
    </div>
  `,
  styleUrl: './swipe-row.component.scss',
  imports: [IonIcon, TranslatePipe],
  host: { '(pointerdown)': 'grab($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwipeRowComponent implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Of what the button would delete. */
  readonly name = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly deleted = output();

  protected readonly icon = trashOutline;
  protected readonly offset = signal(0);
  protected readonly isDragged = signal(false);
  /** Ends the listeners of a gesture. They are not the template's, so that a row at rest costs nothing. */
  private gesture?: AbortController;

  ngOnDestroy(): void {
    this.gesture?.abort();
  }

  protected grab(down: PointerEvent): void {
    this.gesture?.abort();
    const isOnButton = (down.target as Element).closest('.delete');
    if (this.disabled() || isOnButton || down.button) return;

    const { signal } = (this.gesture = new AbortController());
    const start = this.offset();
    let isTap = start === 0;
    let isHeld = true;

    const follow = ({ clientX, clientY }: PointerEvent) => {
      const [sideways, upOrDown] = [clientX - down.clientX, clientY - down.clientY];
      const isSwipe = this.isDragged() || Math.abs(sideways) > Math.max(SLOP, Math.abs(upOrDown));
      if (!isHeld || !isSwipe) return;
      isTap = false;
      this.isDragged.set(true);
      this.offset.set(Math.min(0, Math.max(-OPTION_WIDTH, start + sideways)));
    };
    const release = () => {
      if (!isHeld) return;
      isHeld = false;
      const staysOpen = this.isDragged() && this.offset() < -OPTION_WIDTH / 2;
      this.offset.set(staysOpen ? -OPTION_WIDTH : 0);
      this.isDragged.set(false);
    };
    // The click that ends a swipe, or that closes an open row, is not meant for what lies under it.
    const swallow = (click: MouseEvent) => {
      if (!isTap && click.detail > 0) click.stopPropagation();
    };
    const closeFromOutside = ({ target }: Event) => {
      if (!this.host.contains(target as Node)) this.close();
    };

    document.addEventListener('pointermove', follow, { signal });
    document.addEventListener('pointerup', release, { signal });
    document.addEventListener('pointercancel', release, { signal });
    document.addEventListener('pointerdown', closeFromOutside, { signal, capture: true });
    this.host.addEventListener('click', swallow, { signal, capture: true });
  }

  protected delete(click: Event): void {
    click.stopPropagation();
    this.close();
    this.deleted.emit();
  }

  private close(): void {
    this.gesture?.abort();
    this.offset.set(0);
  }
}
