import { createPropertySelectors, createSelector, Selector, StateToken } from '@ngxs/store';
import type {
  DeletedMyListEntry,
  ListsSortOrder,
  MyList,
  MyListDetail,
  MyListEntry,
  Pagination,
} from './my-lists.model';

export interface MyListsStateModel {
  /** The overview; null until it has been loaded. */
  lists: MyList[] | null;
  pagination: Pagination<ListsSortOrder>;
  /** Every list that has been opened or changed. */
  listsDetail: MyListDetail[];
  /** Shown as deleted, and not yet sent. */
  deletedEntry: DeletedMyListEntry | null;
}

export const MY_LISTS = new StateToken<MyListsStateModel>('myLists');

const myLists = createPropertySelectors<MyListsStateModel>(MY_LISTS);

export class MyListsSelectors {
  static readonly myLists = myLists.lists;

  @Selector([myLists.pagination])
  static myListsSort({ sort }: Pagination<ListsSortOrder>) {
    return sort;
  }

  /** The mark `isDeleted` is added here, so that no reply of the server can wipe it. */
  static getList(listId: string) {
    const held = createSelector([myLists.listsDetail], (details) => details.find(({ list }) => list.id === listId));
    return createSelector([held, myLists.deletedEntry], (detail, deleted) =>
      detail && deleted?.listId === listId ? withMark(detail, deleted.entryId) : detail,
    );
  }
}

function withMark(detail: MyListDetail, entryId: number): MyListDetail {
  const marked = (entry: MyListEntry) => (entry.id === entryId ? { ...entry, isDeleted: true } : entry);
  const categories = detail.list.categories?.map((category) => ({
    ...category,
    entries: category.entries.map(marked),
  }));
  return { ...detail, list: { ...detail.list, categories } };
}
