import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { IllustrationComponent } from '@app/shared/illustration/illustration.component';
import type { SceneName } from '@app/shared/illustration/illustration.model';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';

/** All texts are keys. */
export interface AcceptanceContent {
  title: string;
  scene: SceneName;
  heading?: string;
  paragraphs: string[];
  /** One sentence, whose middle opens the whole document. */
  consent: [before: string, link: string, after: string];
  accept: { label: string; color: 'primary' | 'blue' };
}

/** What the pages for new terms and for a new privacy statement have in common. */
@Component({
  selector: 'app-acceptance-page',
  templateUrl: './acceptance-page.component.html',
  styleUrl: './acceptance-page.component.scss',
  imports: [
    BusyLabelComponent,
    HeaderComponent,
    IllustrationComponent,
    IonButton,
    IonContent,
    IonHeader,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcceptancePageComponent {
  readonly content = input.required<AcceptanceContent>();
  readonly busy = input(false);

  readonly accepted = output();
  readonly declined = output();
  readonly read = output();
}
