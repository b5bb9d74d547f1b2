import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';

const MARINADES = [
  {
    heading: 'app.products.beefCorner.marinade.garlic.heading',
    ingredients: 'app.products.beefCorner.marinade.garlic.ingredients',
  },
  {
    heading: 'app.products.beefCorner.marinade.pepper.heading',
    ingredients: 'app.products.beefCorner.marinade.pepper.ingredients',
  },
  {
    heading: 'app.products.beefCorner.marinade.spicy.heading',
    ingredients: 'app.products.beefCorner.marinade.spicy.ingredients',
  },
];

@Component({
  selector: 'app-beefcorner-marinade-ingredients',
  template: `
    <ion-header>
      <app-header
        title="beefcorner.filter.marinade.title"
        titleEndButton="app.general.close"
        (clickEndButton)="closeModal()"
      />
    </ion-header>

    <ion-content>
      <!-- Focusable, so that a keyboard can scroll a page that has no control. -->
      <div class="sheet" tabindex="0">
        @for (marinade of marinades; track marinade) {
          <article>
            <h2>{{ marinade.heading | translate }}</h2>
            <p>{{ 'app.products.beefCorner.marinade.ingredients.listLabel' | translate }}</p>
            <ul [innerHTML]="marinade.ingredients | translate | safeHtml"></ul>
          </article>
        }
      </div>
    </ion-content>
  `,
  styleUrl: '../portions/portions-modal.scss',
  styles: `
    @use 'mixins' as *;

    article {
      @include card;
      padding: var(--vemo-space-4);
    }

    h2 {
      @include heading(section);
    }

    p {
      margin: var(--vemo-space-1) 0;
      color: var(--vemo-muted);
    }

    ul {
      margin: 0;
      padding-inline-start: var(--vemo-space-5);
      line-height: 1.5;
    }
  `,
  imports: [HeaderComponent, IonContent, IonHeader, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BeefcornerMarinadeIngredientsPage extends ModalScreen {
  protected readonly marinades = MARINADES;
}
