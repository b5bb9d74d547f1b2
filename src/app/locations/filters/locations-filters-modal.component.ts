/*
 * Holds the filter pages in a nested navigation, above a footer button that tells how many stores
 * match and closes the modal. The search parameters are remembered on init, before a page can
 * change them. Cancelling searches with them once more and then closes, while the footer button
 * just closes and leaves the filters in force.
 */
import { ChangeDetectionStrategy, Component, computed, input, type OnInit } from '@angular/core';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { LocationSearchParams } from '../locations.model';
import type { StoreSearch } from '../results/store-search';
import { LocationsFiltersListComponent } from './locations-filters-list.component';

/** Every change searches at once, so the list behind the modal is always the filtered one. Only "cancel" undoes. */
@Component({
  selector: 'app-locations-filters-modal',
  template: `
    <app-in-modal-nav [rootInputs]="rootInputs()" [root]="root" />
    <footer>
      <ion-button expand="block" [disabled]="!totalResults()" (click)="closeModal()">
        <app-busy-label aria-live="polite" [busy]="search().isLoading()">
          {{ countText() | translate: { numOfBranches: totalResults() } }}
        </app-busy-label>
      </ion-button>
    </footer>
  `,
  styles: `
    @use 'mixins' as *;

    app-in-modal-nav {
      position: relative;
      flex: 1;
    }

    footer {
      @include footer-bar;
      position: relative;
    }
  `,
  imports: [BusyLabelComponent, InModalNavComponent, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsFiltersModalComponent extends ModalScreen implements OnInit {
  private paramsAtOpening?: LocationSearchParams;

  readonly search = input.required<StoreSearch>();

  protected readonly root = LocationsFiltersListComponent;
  /**
   * The arrow function keeps `this` bound to the modal when the list page calls `cancel`.
   */
  protected readonly rootInputs = computed(() => ({ search: this.search(), cancel: () => this.cancelFiltering() }));
  /**
   * Zero stands for no match as well as for no answer yet; both disable the footer button.
   */
  protected readonly totalResults = computed(() => this.search().locationList()?.pagination.totalResults ?? 0);
  protected readonly countText = computed(() =>
    this.totalResults() === 1 ? 'app.components.locations.oneBranch' : 'app.components.locations.totalNumOfBranches',
  );

  /**
   * A required input cannot be read before it is set, so this waits for init. It keeps a reference
   * and not a copy: the old filters survive only as long as a new search replaces the parameter
   * object instead of changing it.
   */
  ngOnInit(): void {
    this.paramsAtOpening = this.search().locationListParams();
  }

  private cancelFiltering(): void {
    // Without parameters at opening there is nothing to return to, and cancelling only closes.
    if (this.paramsAtOpening) this.search().filterLocations(this.paramsAtOpening);
    this.closeModal();
  }
}
