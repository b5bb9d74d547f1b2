/*
 * Root page of the filter modal's inner navigation: it shows the filters of a `StoreSearch` and
 * leads on to the services of one cluster. The detail page is given the same search object, so
 * both pages work on one set of filters. Undoing is left to the `cancel` callback, because the
 * modal holds the parameters to go back to.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import type { Language } from '@app/shell/i18n/i18n.model';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import type { ServiceCluster } from '../locations.model';
import type { StoreSearch } from '../results/store-search';
import { LocationsFilterDetailsComponent } from './locations-filter-details.component';
import { NumberOfSelectedServicesPipe } from './number-of-selected-services.pipe';

/** The first page of the store filters. */
@Component({
  selector: 'app-filters-list',
  templateUrl: './locations-filters-list.component.html',
  styleUrl: './filters.scss',
  imports: [HeaderComponent, IonContent, IonHeader, IonIcon, IonToggle, NumberOfSelectedServicesPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsFiltersListComponent {
  private readonly store = inject(Store);
  /**
   * The injection is not optional, so this page can only be created where the navigation is
   * provided, as it is for the modal's root page.
   */
  private readonly nav = inject(InModalNavComponent);

  readonly search = input.required<StoreSearch>();
  /**
   * The navigation builds this page from a class and an object of inputs, so the modal hands in a
   * function where a template would bind an output.
   */
  readonly cancel = input.required<() => void>();

  protected readonly chevronForward = chevronForward;

  protected goToServiceClusterDetails(serviceCluster: ServiceCluster): void {
    this.nav.push(LocationsFilterDetailsComponent, { search: this.search(), serviceCluster });
  }

  protected openServicesPage(): void {
    // The links are keyed by upper-case language: `de` would read `WEBLINK_DE`. The cast is needed
    // because `toUpperCase` returns a plain string.
    const language = this.store.selectSnapshot(I18nSelectors.currentLang).toUpperCase() as Uppercase<Language>;
    this.store.dispatch(new OpenUrlInSystemBrowser(ENVIRONMENT.URLS.VEMOSERVICES[`WEBLINK_${language}`]));
  }
}
