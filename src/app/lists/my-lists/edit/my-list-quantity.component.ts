import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StepperComponent } from '@app/product/stepper/stepper.component';
import { succeeds } from '@app/shared/loading/load-status';
import { Store } from '@ngxs/store';
import { entriesOf } from '../../lists.model';
import { WaitingEdit } from '../../waiting-edit';
import { UpdateEntries } from '../my-lists.actions';
import type { MyListEntry } from '../my-lists.model';
import { MyListsSelectors } from '../my-lists.selectors';

/** One entry with its stepper. After a refusal the stepper shows the stored quantity again. */
@Component({
  selector: 'app-my-list-quantity',
  template: `
    <span>{{ entry().product.title }}</span>
    <app-stepper
      [label]="entry().product.title"
      [initialValue]="quantity.value() ?? entry().quantity"
      [debouncingTime]="0"
      (changedValue)="quantity.change($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: end;
      gap: var(--vemo-space-2) var(--vemo-space-3);
      padding: 10px var(--vemo-gutter);
      border-bottom: 1px solid var(--vemo-line);
      background: var(--vemo-surface);
      font: var(--vemo-text-row);
    }

    span {
      flex: 1 1 8rem;
      overflow-wrap: anywhere;
    }
  `,
  imports: [StepperComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyListQuantityComponent {
  private readonly store = inject(Store);

  readonly listId = input.required<string>();
  readonly entry = input.required<MyListEntry>();

  protected readonly quantity = new WaitingEdit<number>({ delayMs: 1000, save: (quantity) => this.save(quantity) });

  private async save(quantity: number): Promise<void> {
    const entryId = Number(this.entry().id);
    const list = this.store.selectSnapshot(MyListsSelectors.getList(this.listId()))?.list;
    // The list may have been emptied or deleted while the quantity waited.
    if (!entriesOf(list ?? {}).some(({ id }) => id === this.entry().id)) return;
    await succeeds(this.store.dispatch(new UpdateEntries(this.listId(), [{ entryId, quantity }])));
  }
}
