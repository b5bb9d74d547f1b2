import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { ignore } from '../utils/ignore';

/** Nothing in the markup runs or loads. */
const wordsOf = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent;

/**
 * A text of the server with its formatting, for what is in the start-up script: the cleaning is only loaded for a text
 * that needs it. Until then, the text stands there without its formatting.
 */
@Component({
  selector: 'app-markup',
  template: `
    @if (cleaned(); as html) {
      <span [innerHTML]="html"></span>
    } @else {
      <span>{{ plain() }}</span>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarkupComponent {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly clean = signal<((html: string) => string) | undefined>(undefined);

  readonly text = input.required<string>();

  private readonly hasMarkup = computed(() => /[<&]/.test(this.text()));
  protected readonly plain = computed(() => (this.hasMarkup() ? wordsOf(this.text()) : this.text()));
  protected readonly cleaned = computed(() => {
    const clean = this.hasMarkup() && this.clean();
    return clean && this.sanitizer.bypassSecurityTrustHtml(clean(this.text()));
  });

  constructor() {
    effect(() => {
      if (this.hasMarkup()) import('./clean-html').then(({ cleanHtml }) => this.clean.set(cleanHtml), ignore);
    });
  }
}
