import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { cleanHtml } from '@common/ui/clean-html';

/**
 * For `[innerHTML]` of the server's texts, and the translated ones are among them. Unlike the framework's own cleaning,
 * this one keeps their formatting and nothing that can cover the page. What is in the start-up script takes
 * `<app-markup>` instead.
 */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml(html ?? ''));
  }
}
