import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { UndoRowComponent } from '@app/shared/undo-row/undo-row.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SwipeRowComponent } from '../../rows/swipe-row.component';
import { TickBoxComponent } from '../../widgets/tick-box.component';
import { EntryPictureComponent } from '../entry-picture.component';
import type { ShoppingListEntry } from '../shopping-list.model';

/** The row of one entry, or the offer to undo its deletion. */
@Component({
  selector: 'app-shopping-list-tile',
  templateUrl: './shopping-list-tile.component.html',
  styleUrl: './shopping-list-tile.component.scss',
  imports: [
    EntryPictureComponent,
    SwipeRowComponent,
    ThrottledClickDirective,
    TickBoxComponent,
    TranslatePipe,
    UndoRowComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListTileComponent {
  readonly entry = input.required<ShoppingListEntry>();
  readonly isChecked = input(false);
  readonly isDeleted = input(false);
  /** A change of it is being sent. */
  readonly isLoading = input(false);

  readonly toggleEntry = output();
  readonly openEntry = output();
  readonly deleteEntry = output();
  readonly restoreEntry = output();
}
