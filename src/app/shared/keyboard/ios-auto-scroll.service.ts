import { Injectable } from '@angular/core';
import { ignore } from '@common/utils/ignore';

const ROOM_ABOVE_FIELD = 40;
const ROOM_BELOW_POPOVER = 8;
const SCROLL_MS = 200;

/** Keeps the focused field in sight above the on-screen keyboard, which iOS does not do for a web view. */
@Injectable({ providedIn: 'root' })
export class IosAutoScrollService {
  /** Switched off by a page that has set a resize mode of its own. */
  keyboardDidHideSetsResizeMode = true;

  /** Returns the popover that it moved, if any, so that the move can be undone. */
  iosAutoScroll(keyboardHeight: number): HTMLElement | null {
    const field = document.activeElement?.parentElement;
    if (!field) return null;

    const { top, bottom } = field.getBoundingClientRect();
    const app = document.querySelector<HTMLElement>('ion-app');
    if (top < 0 && app) app.style.height = `${app.offsetHeight - top + ROOM_ABOVE_FIELD}px`;

    const container = field.parentElement?.closest<HTMLElement>('ion-content, ion-popover');
    if (!container) return null;

    const limit = document.body.getBoundingClientRect().bottom - keyboardHeight - this.getPageFooterHeight(container);
    if (bottom <= limit) return null;
    if (container.matches('ion-popover')) return this.shiftPopoverToTop(container, bottom, limit);
    this.scrollMainContent(container, bottom, limit);
    return null;
  }

  unshifDomElementForKeyboard(element: HTMLElement | null): void {
    if (element) element.style.transform = '';
  }

  private getPageFooterHeight(container: HTMLElement): number {
    const footer = container.parentElement?.querySelector<HTMLElement>(':scope > ion-content ~ ion-footer');
    return footer?.offsetHeight ?? 0;
  }

  private scrollMainContent(container: HTMLElement, fieldBottom: number, limit: number): void {
    (container as HTMLIonContentElement).scrollByPoint(0, fieldBottom - limit, SCROLL_MS).catch(ignore);
  }

  private shiftPopoverToTop(popover: HTMLElement, fieldBottom: number, limit: number): HTMLElement {
    popover.style.transform = `translateY(-${fieldBottom - limit + ROOM_BELOW_POPOVER}px)`;
    return popover;
  }
}
