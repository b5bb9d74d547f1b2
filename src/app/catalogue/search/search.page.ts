import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ComingSoonComponent } from '@app/shared/coming-soon/coming-soon.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { SearchBarSignal } from '@app/shared/header/search-bar.model';
import { InitialFetchAppStart } from '@app/shell/main/main.actions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { CancelSearch, UpdateSearchTerms } from './search.actions';
import { SearchSelectors } from './search.selectors';

@Component({
  selector: 'app-search',
  template: `
    <ion-header>
      <app-header
        searchbar
        titleEndButton="app.general.cancel"
        (valueSearch)="search($event)"
        (clickEndButton)="cancel()"
      />
    </ion-header>
    <ion-content>
      <app-coming-soon heading="app.comingSoon.search" />
    </ion-content>
  `,
  imports: [ComingSoonComponent, HeaderComponent, IonContent, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchPage implements ViewDidEnter {
  private readonly store = inject(Store);

  ionViewDidEnter(): void {
    this.store.dispatch(new InitialFetchAppStart({ enableActionCaching: true }));
  }

  protected search(value: string): void {
    if (value === SearchBarSignal.Submit) this.showResults();
    else this.store.dispatch(new UpdateSearchTerms({ searchTerm: value === SearchBarSignal.Clear ? '' : value }));
  }

  protected cancel(): void {
    this.store.dispatch(new CancelSearch());
  }

  private showResults(): void {
    const data = { searchKeyword: this.store.selectSnapshot(SearchSelectors.searchTerm), isFromSearchLayout: true };
    const route = { url: '/search-results', routeType: RouteType.ListPage };
    this.store.dispatch(new NavigateToPage({ route, options: { state: { data } } }));
  }
}
