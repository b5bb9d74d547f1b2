import { Directive, input } from '@angular/core';
import type { ScreenType } from '@app/shell/analytics/analytics.model';

/**
 * To be extended by a component that is opened as a modal and counts as a screen. The navigation reads these
 * properties from the modal, but the framework hands every one of them to the component, which has to accept them.
 */
@Directive()
export abstract class ModalScreen {
  readonly screenId = input<string>();
  readonly screenType = input<ScreenType>();
  readonly dontTrackScreen = input<boolean>();
}
