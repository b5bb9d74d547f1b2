import { ChangeDetectionStrategy, Component, contentChild, inject, input, output } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInput } from '@ionic/angular/ion-input';
import { chevronBack } from 'ionicons/icons';
import { AddingService } from './adding.service';

/** The whole page around one field, which the header's button and the enter key submit. */
@Component({
  selector: 'app-entry-form',
  template: `
    <ion-header>
      <app-header
        title="app.cards.scanCard.addCard.label"
        iconStartButtonLabel="facet.back"
        titleEndButton="app.general.continue"
        [iconStartButton]="backIcon"
        [hideEndButton]="isEmpty()"
        (clickStartButton)="adding.goBack()"
        (clickEndButton)="submitted.emit()"
      />
    </ion-header>
    <ion-content>
      <!-- By post, so that no mishap can put a PIN into an address. -->
      <form method="post" novalidate (submit)="$event.preventDefault(); submitted.emit()"><ng-content /></form>
    </ion-content>
  `,
  styles: `
    @use '../cards' as *;

    :host {
      display: contents;
    }

    form {
      @include column;
    }
  `,
  imports: [HeaderComponent, IonContent, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryFormComponent {
  private readonly field = contentChild.required(IonInput);

  readonly isEmpty = input.required<boolean>();
  readonly submitted = output();

  protected readonly adding = inject(AddingService);
  protected readonly backIcon = chevronBack;

  focus(): void {
    void this.field().setFocus();
  }
}
