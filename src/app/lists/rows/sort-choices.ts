import type { Choice } from '@app/shared/choices/choices.component';
import { ListEntriesSortOrder } from '../lists.model';

export const SORT_CHOICES: Choice<ListEntriesSortOrder>[] = [
  { value: ListEntriesSortOrder.DateDesc, label: 'app.general.sort.sortByLastInserted' },
  { value: ListEntriesSortOrder.NameDesc, label: 'app.general.sort.sortByName' },
  { value: ListEntriesSortOrder.CatDesc, label: 'app.general.sort.sortByCategory' },
];
