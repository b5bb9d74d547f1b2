import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** The frame of a page below the menu: a header that leads back, and one column of cards. */
@Component({
  selector: 'app-sub-page',
  template: `
    <ion-header>
      <app-header [title]="heading()" backButton />
      <app-line-when-scrolled [scrollContent]="content" />
    </ion-header>
    <ion-content #content [scrollEvents]="true">
      <div class="column"><ng-content /></div>
    </ion-content>
  `,
  styles: `
    @use './page' as *;

    :host {
      display: contents;
    }

    .column {
      @include column;
    }
  `,
  imports: [HeaderComponent, IonContent, IonHeader, LineWhenScrolledComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubPageComponent {
  /** A text key. */
  readonly heading = input.required<string>();
}
