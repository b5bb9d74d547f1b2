import { Injectable } from '@angular/core';
import { DefaultUrlSerializer, type UrlTree } from '@angular/router';

/**
 * The router reads a bracket as the start of a second outlet's address, and cuts the path there. The app has no such
 * outlet, so a bracket belongs to the text around it, such as a search term.
 */
@Injectable()
export class AppUrlSerializer extends DefaultUrlSerializer {
  override parse(url: string): UrlTree {
    return super.parse(url.replaceAll('(', '%28').replaceAll(')', '%29'));
  }
}
