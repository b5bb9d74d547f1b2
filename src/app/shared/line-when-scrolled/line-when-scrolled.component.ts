import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { scrollOffsets } from '@common/ui/scrolling';
import type { IonContent } from '@ionic/angular/ion-content';
import { filter, map, switchMap, take } from 'rxjs';

/** The hairline under a header once the content has left its top. It keeps its height, so nothing jumps. */
@Component({
  selector: 'app-line-when-scrolled',
  template: '',
  styles: `
    :host {
      display: block;
      height: 1px;
      transition: background-color var(--vemo-base);
    }

    :host(.shown) {
      background-color: var(--vemo-line);
    }
  `,
  host: { '[class.shown]': 'showHeaderLine()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineWhenScrolledComponent {
  /** Needs `scrollEvents`. Only the first one given counts. */
  readonly scrollContent = input<IonContent>();

  protected readonly showHeaderLine = toSignal(
    toObservable(this.scrollContent).pipe(
      filter(Boolean),
      take(1),
      switchMap(scrollOffsets),
      map((offset) => offset > 1),
    ),
  );
}
