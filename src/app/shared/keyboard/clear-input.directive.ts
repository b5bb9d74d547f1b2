import { Directive, ElementRef, inject } from '@angular/core';
import { injectText } from '@common/i18n/text';

/** Names the clear button of a field in the person's language; the framework calls it "reset" in every one. */
@Directive({
  selector: 'ion-input[clearInput]',
  host: { '(focusin)': 'nameButton()' },
})
export class ClearInputDirective {
  private readonly field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly text = injectText();

  protected nameButton(): void {
    this.field.querySelector('.input-clear-icon')?.setAttribute('aria-label', this.text('app.general.clearField'));
  }
}
