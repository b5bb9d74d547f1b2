import { inject, Injectable } from '@angular/core';
import { Action, State } from '@ngxs/store';
import {
  DisplayDialog,
  DisplayImage,
  DisplayToast,
  DisplayTooltip,
  SetSentryBreadcrumb,
} from './notifications.actions';
import { NotificationsService } from './notifications.service';

/** Holds nothing: it exists so that states and services can show messages without touching overlays. */
@State({ name: 'notifications', defaults: {} })
@Injectable()
export class NotificationsState {
  private readonly notifications = inject(NotificationsService);

  @Action(DisplayToast)
  displayToast(_: unknown, { payload }: DisplayToast) {
    return this.notifications.displayToast(payload);
  }

  @Action(DisplayDialog)
  displayDialog(_: unknown, { payload }: DisplayDialog) {
    return this.notifications.displayAlert(payload);
  }

  @Action(DisplayTooltip)
  displayTooltip(_: unknown, { payload }: DisplayTooltip) {
    return this.notifications.displayPopover(payload);
  }

  @Action(DisplayImage)
  displayImage(_: unknown, { payload }: DisplayImage) {
    return this.notifications.displayImagePopover(payload);
  }

  @Action(SetSentryBreadcrumb)
  setSentryBreadcrumb(_: unknown, { payload }: SetSentryBreadcrumb) {
    this.notifications.setSentryBreadcrumb(payload);
  }
}
