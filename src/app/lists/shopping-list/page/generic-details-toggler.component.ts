import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { DynamicHeightAccordionComponent } from '@app/shared/collapse/dynamic-height-accordion.component';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { add, remove } from 'ionicons/icons';

/** A section that opens and closes. Unlike `app-collapse` it never scrolls the page, so it can open by itself. */
@Component({
  selector: 'generic-details-toggler',
  template: `
    <h2>
      <button type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        <span>{{ title() }}</span>
        <ion-icon [icon]="isOpen() ? icons.remove : icons.add" aria-hidden="true" />
      </button>
    </h2>
    <app-dynamic-height-accordion [open]="isOpen()"><ng-content /></app-dynamic-height-accordion>
  `,
  styles: `
    @use '../../lists' as *;

    :host {
      display: block;
    }

    h2 {
      margin: 0;
    }

    button {
      @include action-row;
      background: none;
      font-weight: 750;
    }
  `,
  imports: [DynamicHeightAccordionComponent, IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDetailsTogglerComponent {
  readonly title = input('');
  readonly isOpen = model(false);

  protected readonly icons = { add, remove };
}
