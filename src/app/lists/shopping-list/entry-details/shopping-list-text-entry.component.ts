import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { trashOutline } from 'ionicons/icons';
import { EntryPictureComponent } from '../entry-picture.component';
import type { ShoppingListEntry } from '../shopping-list.model';

/** A free text that can be rewritten or deleted. */
@Component({
  selector: 'app-shopping-list-text-entry',
  template: `
    <app-entry-picture [entry]="entry()" />
    <ion-textarea
      labelPlacement="stacked"
      autocapitalize="sentences"
      [rows]="1"
      [autoGrow]="true"
      [label]="'app.shoppinglist.entryName' | translate"
      [value]="name()"
      (ionInput)="typed.emit($event.detail.value ?? '')"
    />
    <button type="button" [attr.aria-label]="'app.general.delete' | translate" (click)="deleteEntry.emit()">
      <ion-icon [icon]="deleteIcon" aria-hidden="true" />
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      --size: 58px;
      display: flex;
      align-items: start;
      gap: var(--vemo-space-3);
      padding: var(--vemo-space-4) var(--vemo-gutter);
      border-bottom: 1px solid var(--vemo-line);
      background: var(--vemo-surface);
    }

    ion-textarea {
      min-width: 0;
    }

    button {
      @include icon-button(22px);
      margin: 7px -10px 0 -6px;
      color: var(--vemo-slate);
    }
  `,
  imports: [EntryPictureComponent, IonIcon, IonTextarea, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListTextEntryComponent {
  readonly entry = input.required<ShoppingListEntry>();
  /** What the field shows, which runs ahead of the entry while the person types. */
  readonly name = input.required<string>();
  readonly typed = output<string>();
  readonly deleteEntry = output();

  protected readonly deleteIcon = trashOutline;
}
