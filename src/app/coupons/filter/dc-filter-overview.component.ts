import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { injectText } from '@common/i18n/text';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DcSelectors } from '../coupons.selectors';
import { DcLogoComponent } from '../widgets/dc-logo.component';
import { DcFilterProducttypesComponent } from './dc-filter-producttypes.component';
import { DcFilterDraft } from './filter-draft';
import { FilterFooterButtonComponent } from './filter-footer-button.component';

@Component({
  selector: 'app-dc-filter-overview',
  templateUrl: './dc-filter-overview.component.html',
  styleUrl: './filter.scss',
  imports: [
    DcLogoComponent,
    FilterFooterButtonComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonItem,
    IonRadio,
    IonRadioGroup,
    IonToggle,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcFilterOverviewComponent {
  private readonly nav = inject(InModalNavComponent);
  private readonly text = injectText();

  protected readonly draft = inject(DcFilterDraft);
  protected readonly sortOptions = inject(Store).selectSignal(DcSelectors.sortOptions);

  protected readonly productTypeFilterSummary = computed(() => {
    const count = this.draft.settings().selectedProductTypes.length;
    return this.text(count ? 'app.dc.filter.overview.producttypes.selected.count' : 'app.dc.filter.label.all', {
      count,
    });
  });

  protected goToProductTypeFilter(): void {
    this.nav.push(DcFilterProducttypesComponent);
  }
}
