import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
} from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { TrackFilterSearchEvent } from '@app/shell/analytics/analytics.actions';
import { FacetSearchCategory, FacetSearchSection } from '@app/shell/analytics/analytics.model';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import type { ReorderEndCustomEvent } from '@ionic/angular';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronDown, chevronUp, close } from 'ionicons/icons';
import { withActiveMoved } from './widget-rules';
import { UpdateWidgets } from './widgets.actions';
import { isOnHomePage, type WidgetItem } from './widgets.model';
import { WidgetsSelectors } from './widgets.selectors';

/** Which quick links the home page shows, and in which order. Nothing counts until "use" is tapped. */
@Component({
  selector: 'app-widgets-settings',
  templateUrl: './widgets-settings.component.html',
  styleUrl: './widgets-settings.component.scss',
  imports: [HeaderComponent, IonCheckbox, IonContent, IonHeader, IonIcon, IonReorder, IonReorderGroup, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetsSettingsComponent extends ModalScreen<{ hasChanged: boolean }> {
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly widgets = this.store.selectSignal(WidgetsSelectors.widgets);
  private readonly tempWidgets = linkedSignal(() => this.widgets() ?? []);

  protected readonly displayed = computed(() => this.tempWidgets().filter(({ active }) => active));
  protected readonly hidden = computed(() => this.tempWidgets().filter(({ active }) => !active));
  protected readonly tempActiveWidgets = computed(() => this.tempWidgets().filter(isOnHomePage));
  protected readonly tempInactiveWidgets = computed(() => this.hidden().filter(({ showInHome }) => showInHome));
  /** One link always stays on the home page. */
  protected readonly isDownToOne = computed(() => this.tempActiveWidgets().length === 1);

  protected readonly announcement = signal('');
  protected readonly closeIcon = close;
  protected readonly moves = [
    { by: -1, icon: chevronUp, label: 'app.homeWidgets.edit.moveUp' },
    { by: 1, icon: chevronDown, label: 'app.homeWidgets.edit.moveDown' },
  ];

  protected useAndClose(): void {
    this.store.dispatch(new UpdateWidgets(this.tempWidgets())).subscribe(() => this.closeModal({ hasChanged: false }));
  }

  protected widgetCheck({ labelKey, trackingName, active: wasActive }: WidgetItem): void {
    const active = !wasActive;
    this.tempWidgets.update((items) => items.map((item) => (item.labelKey === labelKey ? { ...item, active } : item)));
    this.keepFocus(labelKey, 'ion-checkbox');

    const label = `${trackingName}: ${active}`;
    this.store.dispatch(
      new TrackFilterSearchEvent({
        facetSearch_category: FacetSearchCategory.Schnelleinstiege,
        facetSearch_facetCount: this.tempActiveWidgets().length,
        facetSearch_label: label,
        facetSearch_sectionName: FacetSearchSection.SichtbareSchnelleinstiege,
        event_attribute3: label,
      }),
    );
  }

  protected orderChange({ detail }: ReorderEndCustomEvent): void {
    this.tempWidgets.update((items) => withActiveMoved(items, detail.from, detail.to));
    // With false the group leaves the rows where they are, for the template to move.
    detail.complete(false);
  }

  /** The way to reorder without dragging. */
  protected move({ labelKey, longLabelKey }: WidgetItem, from: number, by: number): void {
    const to = from + by;
    if (!this.displayed()[to]) return;
    this.tempWidgets.update((items) => withActiveMoved(items, from, to));
    this.keepFocus(labelKey, `[data-by="${by}"]`);
    this.announcement.set(this.text('app.homeWidgets.edit.moved', { name: this.text(longLabelKey), place: to + 1 }));
  }

  /** A row that changes its place or its group drops the focus. */
  private keepFocus(labelKey: string, control: string): void {
    const selector = `[data-link="${labelKey}"] ${control}`;
    const focus = () => this.element.querySelector<HTMLElement>(selector)?.focus({ preventScroll: true });
    // A new checkbox can take the focus only once Ionic has drawn it, in the next frame.
    afterNextRender(() => requestAnimationFrame(focus), { injector: this.injector });
  }
}
