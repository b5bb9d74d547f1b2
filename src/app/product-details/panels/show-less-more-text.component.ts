/*
 * Shows markup in a short form with a button that switches between less and more. Plain text goes
 * through the truncate pipe, and the button appears if the result differs from the input. A table
 * is instead measured after rendering, and a height limit with a fade is put on the wrapper around
 * it while it is collapsed.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { TruncatePipe } from '@app/product/truncate.pipe';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Serves both as the height limit and as the threshold for overflow. If the threshold were 60 and
 * the limit 80, a table of 70px would get a button although all of it fits.
 */
const TABLE_HEIGHT_PX = 80;

/** Markup that may be long. A text is cut after so many characters; a table, which would break, at a height. */
@Component({
  selector: 'app-show-less-more-text',
  template: `
    @let shortened = text() | truncate: contentIsTable() : clientHeightBox();
    <div [class.cut]="isTableCut()" [style.max-height.px]="isTableCut() ? tableHeight : null">
      <div #content [innerHTML]="(showFullDescription() ? text() : shortened) | safeHtml"></div>
    </div>
    @if (contentIsTable() ? contentOverflows() : shortened !== text()) {
      <button
        type="button"
        [attr.aria-expanded]="showFullDescription()"
        (click)="showFullDescription.set(!showFullDescription())"
      >
        {{ (showFullDescription() ? 'button.showLess' : 'button.showMore') | translate }}
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
      line-height: 1.45;
      overflow-wrap: anywhere;
    }

    .cut {
      overflow: hidden;
      mask-image: linear-gradient(to top, transparent, #000 40px);
    }

    button {
      @include text-button;
    }

    div ::ng-deep {
      p {
        margin: 0 0 var(--vemo-space-2);
      }

      table {
        width: 100%;
      }

      :is(th, td) {
        padding: var(--vemo-space-1) var(--vemo-space-3) var(--vemo-space-1) 0;
        border-bottom: 1px solid var(--vemo-line);
        text-align: start;
      }
    }
  `,
  imports: [SafeHtmlPipe, TranslatePipe, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowLessMoreTextComponent {
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  readonly text = input.required<string>();
  /** In spite of its name, the number of characters that a phone shows. */
  readonly clientHeightBox = input(80);

  protected readonly tableHeight = TABLE_HEIGHT_PX;
  protected readonly showFullDescription = signal(false);
  protected readonly contentIsTable = computed(() => this.text().includes('<table'));
  protected readonly contentOverflows = signal(false);
  /**
   * The check for a table is needed here too, because the measured signal keeps its last value
   * when the input changes from a table to plain text.
   */
  protected readonly isTableCut = computed(
    () => this.contentIsTable() && this.contentOverflows() && !this.showFullDescription(),
  );

  constructor() {
    // Observed, because a page that has not been shown yet has no heights.
    afterRenderEffect((onCleanup) => {
      if (!this.contentIsTable()) return;
      const content = this.content().nativeElement;
      // Measures the inner element, while the limit sits on its parent. A table of 200px therefore
      // still measures 200 when cut to 80, and the result does not flip back and forth. Exactly
      // 80px is not an overflow.
      const sizes = new ResizeObserver(() => this.contentOverflows.set(content.offsetHeight > TABLE_HEIGHT_PX));
      sizes.observe(content);
      // Runs before the effect runs again and when the component is destroyed, so no observer
      // outlives the element it watches.
      onCleanup(() => sizes.disconnect());
    });
  }
}
