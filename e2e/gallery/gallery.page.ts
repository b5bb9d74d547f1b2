import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { ScrollToTopComponent } from '@app/shared/scroll-to-top/scroll-to-top.component';
import { type HostComponentAppearance, ObserveVisibilityDirective } from '@common/ui/observe-visibility.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { ControlsComponent } from './controls.component';
import { NoticesComponent } from './notices.component';
import { WidgetsComponent } from './widgets.component';

@Component({
  selector: 'gallery-page',
  template: `
    <ion-header>
      <app-header searchbar cartButton />
      <app-line-when-scrolled [scrollContent]="content" />
    </ion-header>
    <ion-content #content [scrollEvents]="true">
      <gallery-widgets />
      <gallery-controls />
      <gallery-notices />
      <p
        class="caption"
        data-testid="sightings"
        vemochObserveVisibility
        [hostComponentAppearance]="watcher"
        (firstAppearance)="note('output')"
      >
        Sichtbarkeit: {{ sightings().join(' ') }}
      </p>
      <div style="height: 120px"></div>
      <app-scroll-to-top [scrollContent]="content" />
    </ion-content>
  `,
  styleUrl: './gallery.scss',
  imports: [
    ControlsComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LineWhenScrolledComponent,
    NoticesComponent,
    ObserveVisibilityDirective,
    ScrollToTopComponent,
    WidgetsComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GalleryPage {
  private readonly store = inject(Store);

  protected readonly sightings = signal<string[]>([]);
  protected readonly watcher: HostComponentAppearance = {
    onFirstAppearance: () => this.note('first'),
    onAppearance: () => this.note('in'),
    onDisappear: () => this.note('out'),
    onVisibilityChange: (visible) => this.note(String(visible)),
  };

  protected note(sighting: string): void {
    this.sightings.update((earlier) => [...earlier, sighting]);
  }
}
