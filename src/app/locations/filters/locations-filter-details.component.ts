import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToggle } from '@ionic/angular/ion-toggle';
import type { ServiceCluster } from '../locations.model';
import type { StoreSearch } from '../results/store-search';

/** The services of one cluster. The switches follow the search's parameters, which are ahead of its answers. */
@Component({
  selector: 'app-filter-details',
  template: `
    <ion-header>
      <app-header
        backButton
        titleEndButton="app.general.reset"
        [title]="cluster().description"
        [hideEndButton]="!selectedCount()"
        (clickEndButton)="resetFilters()"
      />
    </ion-header>
    <ion-content>
      <div class="card">
        @for (service of cluster().services; track service.id) {
          <ion-toggle
            justify="space-between"
            [checked]="chosenIds().includes(service.id)"
            (ionChange)="toggleSelectService(service.id, $event.detail.checked)"
          >
            {{ service.description }}
          </ion-toggle>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './filters.scss',
  imports: [HeaderComponent, IonContent, IonHeader, IonToggle],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsFilterDetailsComponent implements OnInit {
  private readonly nav = inject(InModalNavComponent);

  readonly search = input.required<StoreSearch>();
  readonly serviceCluster = input.required<ServiceCluster>();

  protected readonly cluster = computed(() => {
    const latest = this.search().locationList()?.serviceClusters ?? [];
    return latest.find(({ id }) => id === this.serviceCluster().id) ?? this.serviceCluster();
  });
  protected readonly chosenIds = computed(() => this.search().locationListParams()?.serviceId ?? []);
  protected readonly selectedCount = computed(
    () => this.cluster().services?.filter(({ id }) => this.chosenIds().includes(id)).length ?? 0,
  );

  ngOnInit(): void {
    this.nav.record(`/locations/filter-details/${this.serviceCluster().id}`, ScreenType.Other);
  }

  protected toggleSelectService(serviceId: string, isChosen: boolean): void {
    const others = this.chosenIds().filter((id) => id !== serviceId);
    this.search().change({ serviceId: isChosen ? [...others, serviceId] : others });
  }

  /** The services of the other clusters go too. */
  protected resetFilters(): void {
    this.search().change({ serviceId: [] });
  }
}
