import { Directive, ElementRef, inject, input } from '@angular/core';
import type { ScreenType } from '@app/shell/analytics/analytics.model';
import { ignore } from '@common/utils/ignore';

/**
 * To be extended by a component that is opened as a modal; `Result` is what it hands back to `openModal`. The
 * navigation reads the three inputs from the modal, but the framework hands every one of them to the component, which
 * has to accept them.
 */
@Directive()
export abstract class ModalScreen<Result = void> {
  private readonly modalContent = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Never set: it lets `openModal` find the type of the result. */
  declare readonly resultType?: Result;

  readonly screenId = input<string>();
  readonly screenType = input<ScreenType>();
  readonly dontTrackScreen = input<boolean>();

  /** Closes this very modal, also when another one lies above it. */
  protected closeModal(result?: Result): void {
    this.modalContent.closest('ion-modal')?.dismiss(result).catch(ignore);
  }
}
