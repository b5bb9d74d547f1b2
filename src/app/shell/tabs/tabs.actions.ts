import type { Tab } from '../navigation/navigation.model';

/** Has no handler: pages listen for a second tap on their own tab. */
export class TabClicked {
  static readonly type = '[TabsPage] tab clicked';
  constructor(
    readonly oldTab: Tab | '',
    readonly newTab: Tab,
  ) {}
}
