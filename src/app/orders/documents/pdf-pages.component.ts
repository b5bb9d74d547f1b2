import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { TranslatePipe } from '@ngx-translate/core';
import { add, remove } from 'ionicons/icons';
import { contentOf } from './pdf-viewer.service';

const MAX_ZOOM = 4;
const ZOOM_STEP = 1.6;

/** The pages of a PDF, as wide as the screen. Zooming widens them inside an ordinary scrolling box. */
@Component({
  selector: 'app-pdf-pages',
  templateUrl: './pdf-pages.component.html',
  styleUrl: './pdf-pages.component.scss',
  imports: [IonIcon, TranslatePipe],
  // The pages are built by hand, so scoped styles would not reach them.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfPagesComponent {
  /** Asked for at once, so that it loads while the document does. */
  private readonly reader = import('./pdf-reader');
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly pages = viewChild.required<ElementRef<HTMLElement>>('pages');
  private fingers?: TouchList;

  /** A data URL. */
  readonly src = input<string>();
  /** With the first page. */
  readonly shown = output();
  readonly failed = output();

  protected readonly icons = { add, remove };
  protected readonly maxZoom = MAX_ZOOM;
  protected readonly zoomStep = ZOOM_STEP;
  protected readonly zoom = signal(1);

  constructor() {
    // A reader that cannot be loaded is reported by `show`, once there is a document to read.
    this.reader.catch(ignore);
    afterRenderEffect((onCleanup) => {
      const src = this.src();
      const showing = new AbortController();
      onCleanup(() => showing.abort());
      this.pages().nativeElement.replaceChildren();
      if (!src) return;
      this.show(src, showing.signal).catch(() => {
        if (!showing.signal.aborted) this.failed.emit();
      });
    });
  }

  protected noteFingers({ touches }: TouchEvent): void {
    this.fingers = touches;
  }

  /** What lies under the fingers, or else in the top left corner, stays where it is. */
  protected zoomBy(factor: number, fingers?: TouchList): void {
    const box = this.box().nativeElement;
    const { left, top } = box.getBoundingClientRect();
    const [one, other] = Array.from(fingers ?? []);
    const x = one && other ? (one.clientX + other.clientX) / 2 - left : 0;
    const y = one && other ? (one.clientY + other.clientY) / 2 - top : 0;

    const zoom = Math.min(Math.max(this.zoom() * factor, 1), MAX_ZOOM);
    const growth = zoom / this.zoom();
    const target = { left: (box.scrollLeft + x) * growth - x, top: (box.scrollTop + y) * growth - y };
    this.zoom.set(zoom);
    // Not through a binding: the box can only scroll there once the pages have their new width.
    this.pages().nativeElement.style.width = `${zoom * 100}%`;
    box.scrollTo(target);
  }

  private async show(src: string, stopped: AbortSignal): Promise<void> {
    const { drawPages, followPinch } = await this.reader;
    followPinch(this.box().nativeElement, stopped, (factor) => this.zoomBy(factor, this.fingers));
    const pages = this.pages().nativeElement;
    for await (const page of drawPages(contentOf(src), pages.clientWidth)) {
      if (stopped.aborted) return;
      pages.append(page);
      if (pages.childElementCount === 1) this.shown.emit();
    }
  }
}
