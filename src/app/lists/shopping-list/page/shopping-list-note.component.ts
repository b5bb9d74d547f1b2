import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { WaitingEdit } from '../../waiting-edit';
import { UpdateNote } from '../shopping-list.actions';
import { ShoppingListSelectors } from '../shopping-list.selectors';

/** Shows the stored note, unless the person is typing another. */
@Component({
  selector: 'app-shopping-list-note',
  template: `
    <h2>{{ 'app.list.shoppinglist.noticeTitle' | translate }}</h2>
    <ion-textarea
      autocapitalize="sentences"
      [autoGrow]="true"
      [label]="'app.list.shoppinglist.noticeTitle' | translate"
      [placeholder]="'app.list.shoppinglist.noticePlaceholder' | translate"
      [readonly]="!isLoggedIn()"
      [value]="typed.value() ?? note()"
      (ionInput)="type($event.detail.value ?? '')"
    />
  `,
  styles: `
    @use '../../lists' as *;

    :host {
      display: block;
      padding-bottom: var(--vemo-space-2);
    }

    h2 {
      @include group-heading;
    }

    ion-textarea {
      width: auto;
      margin-inline: var(--vemo-gutter);

      // The heading shows the same word. A bound aria-label would come too late for the field to take it over.
      ::ng-deep .label-text-wrapper {
        position: absolute;
        clip-path: inset(50%);
      }
    }
  `,
  imports: [IonTextarea, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListNoteComponent {
  private readonly store = inject(Store);

  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly note = this.store.selectSignal(ShoppingListSelectors.note);
  protected readonly typed = new WaitingEdit<string>({
    delayMs: 1000,
    isBlocked: () => this.store.selectSnapshot(ShoppingListSelectors.isNoteSyncing),
    save: (note) => {
      if (note !== this.note()) this.store.dispatch(new UpdateNote(note, this.before));
    },
  });
  /** The note that the person is rewriting. Another phone's can take its place meanwhile. */
  private before = '';

  protected type(note: string): void {
    if (this.typed.value() === undefined) this.before = this.note();
    this.typed.change(note);
  }
}
