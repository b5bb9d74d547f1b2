import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import DOMPurify, { type Config } from 'dompurify';

const RULES: Config = {
  ADD_ATTR: ['target'],
  // For links into apps. Addresses that run a script or carry a document stay forbidden.
  ALLOW_UNKNOWN_PROTOCOLS: true,
  // Or a style element at the very start would be parsed into the head, and lost.
  FORCE_BODY: true,
};

/** For `[innerHTML]` of the server's texts: unlike the framework's own cleaning, this keeps their styles. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(DOMPurify.sanitize(html ?? '', RULES));
  }
}
