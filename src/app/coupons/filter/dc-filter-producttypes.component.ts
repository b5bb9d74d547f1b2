import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { DcFilterDraft } from './filter-draft';
import { FilterFooterButtonComponent } from './filter-footer-button.component';

@Component({
  selector: 'app-dc-filter-producttypes',
  template: `
    @let selected = draft.settings().selectedProductTypes;
    <ion-header>
      <app-header
        backButton
        title="app.dc.filter.producttypes.title"
        [titleEndButton]="selected.length ? 'app.general.reset' : undefined"
        (clickEndButton)="draft.resetProductTypes()"
      />
    </ion-header>
    <ion-content>
      <div class="sheet">
        @for (type of draft.productTypes(); track type.code) {
          <ion-item [lines]="$last ? 'none' : 'inset'">
            <ion-toggle
              [checked]="selected.includes(type.code)"
              (ionChange)="draft.switchProductType(type, $event.detail.checked)"
            >
              {{ type.name }}
            </ion-toggle>
          </ion-item>
        }
      </div>
    </ion-content>
    <app-filter-footer-button [totalResults]="draft.totalResults()" (applyF)="draft.applyFilterSortSettings()" />
  `,
  styleUrl: './filter.scss',
  imports: [FilterFooterButtonComponent, HeaderComponent, IonContent, IonHeader, IonItem, IonToggle],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcFilterProducttypesComponent {
  protected readonly draft = inject(DcFilterDraft);

  constructor() {
    inject(InModalNavComponent).record('/dc-filter/productTypes', ScreenType.DigitaleBons);
  }
}
