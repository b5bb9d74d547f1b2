/*
 * Binds a text input two ways to `name` and shows an alert while the text is over the limit. The
 * input sets no maximum length of its own, so the host must ask `isValidListName` before it
 * submits. The same limit serves the check, the alert and the number in the alert's text.
 */
import { ChangeDetectionStrategy, Component, computed, input, model, viewChild } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { ClearInputDirective } from '@app/shared/keyboard/clear-input.directive';
import { ignore } from '@common/utils/ignore';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';

const LONGEST = ENVIRONMENT.PLAYLIST_INPUT_MAX_LENGTH;

/**
 * The limit is inclusive: a name of exactly `LONGEST` characters passes, one more fails. An empty
 * name fails too, though the field shows no alert for it.
 */
export const isValidListName = (name: string) => name !== '' && name.length <= LONGEST;

/** The field for a list's name. It lets a name grow too long, and then says so. Texts are translation keys. */
@Component({
  selector: 'app-list-name-field',
  template: `
    <ion-input
      labelPlacement="stacked"
      autocapitalize="sentences"
      enterkeyhint="done"
      [label]="label() | translate"
      [placeholder]="placeholder() | translate"
      [clearInput]="clearable()"
      [class.too-long]="isTooLong()"
      [value]="name()"
      (ionInput)="name.set($event.detail.value ?? '')"
    />
    @if (isTooLong()) {
      <p role="alert">{{ 'app.list.newList.tooLong' | translate: { longest } }}</p>
    }
  `,
  styles: `
    ion-input.too-long {
      --field-edge: inset 0 0 0 2px var(--vemo-red) !important;
    }

    p {
      margin: var(--vemo-space-2) 0 0;
      color: var(--vemo-red);
      font: var(--vemo-text-micro);
    }
  `,
  imports: [ClearInputDirective, IonInput, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListNameFieldComponent {
  private readonly field = viewChild.required(IonInput);

  readonly label = input.required<string>();
  readonly placeholder = input('');
  readonly clearable = input(false);
  readonly name = model.required<string>();

  protected readonly longest = LONGEST;
  protected readonly isTooLong = computed(() => this.name().length > LONGEST);

  focus(): void {
    // The field is a required view child, so call this only after the view has been rendered, as
    // the prompt does in `ionViewDidEnter`. A failed focus is harmless and is dropped.
    this.field().setFocus().catch(ignore);
  }
}
