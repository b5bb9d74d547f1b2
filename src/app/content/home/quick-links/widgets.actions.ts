import type { CachedActionPayload } from '@common/cache/cache.model';
import type { WidgetItem } from './widgets.model';

export class InitLoginLogoutWidgets {
  static readonly type = '[Widget] init items by login complete or post logout ';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}

export class FilterWidgets {
  static readonly type = '[Widget] Filter with login of widgets';
}

export class UpdateWidgets {
  static readonly type = '[Widget] Update widgets';
  constructor(readonly widgets: WidgetItem[]) {}
}
