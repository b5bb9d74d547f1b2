import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  viewChild,
} from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import type { ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngxs/store';
import { CountPipe } from '../count.pipe';
import { categoryOfList } from '../product-category/product-category.model';
import { FacetRangeComponent } from './facet-range.component';
import {
  type Facet,
  FacetType,
  type FacetValue,
  hasSelection,
  selectedValues,
  withoutSelection,
  withSelection,
} from './facet.model';
import { FilterEditorService } from './filter-editor.service';
import { applyTexts, FilterFooterApplyButtonComponent } from './filter-footer-apply-button.component';
import { trackFilterChoice } from './filter-tracking';
import { FilterSelectors } from './filter.selectors';

/** The page of one facet in the filter modal: switches, a single choice or a range. */
@Component({
  selector: 'app-filter-details',
  templateUrl: './filter-details.component.html',
  styleUrl: './_filter.scss',
  imports: [
    CountPipe,
    FacetRangeComponent,
    FilterFooterApplyButtonComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IonRadio,
    IonRadioGroup,
    IonToggle,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterDetailsComponent implements OnInit, ViewWillLeave {
  private readonly store = inject(Store);
  private readonly nav = inject(InModalNavComponent);
  private readonly editor = inject(FilterEditorService);
  private readonly range = viewChild(FacetRangeComponent);

  readonly id = input.required<string>();
  readonly code = input.required<string>();

  protected readonly FacetType = FacetType;
  protected readonly hasSelection = hasSelection;
  protected readonly loading = this.store.selectSignal(FilterSelectors.loading);
  protected readonly texts = computed(() => applyTexts(this.id()));

  /** When a count comes back without this facet, the page goes on showing it as it was. */
  protected readonly facet = linkedSignal<Facet[], Facet | undefined>({
    source: this.store.selectSignal(FilterSelectors.facets),
    computation: (facets, before) => facets.find(({ code }) => code === this.code()) ?? before?.value,
  });
  protected readonly selectedRadio = computed(() => this.facet()?.values?.find(({ selected }) => selected)?.code);

  ngOnInit(): void {
    this.nav.record(`/products/filter-details/${categoryOfList(this.id())}`, ScreenType.Other);
  }

  ionViewWillLeave(): void {
    this.range()?.reportNow();
  }

  /* Each change starts from the facet as it is now: of two quick taps, the second comes before the first is drawn. */

  protected async updateFacetToggle(toggle: HTMLIonToggleElement, value: FacetValue): Promise<void> {
    const facet = this.facet();
    if (!facet) return;
    const { checked } = toggle;
    const changed = withSelection(facet, ({ code, selected }) => (code === value.code ? checked : selected));
    this.store.dispatch(trackFilterChoice(facet.name, value.name, checked, selectedValues(changed).length));
    // A failure that comes before the next redraw leaves the binding as it was, so the control has to be set by hand.
    if (!(await this.change(changed))) toggle.checked = !checked;
  }

  protected async updateRadioToggle(group: HTMLIonRadioGroupElement): Promise<void> {
    const facet = this.facet();
    if (!facet) return;
    const changed = withSelection(facet, ({ code }) => code === group.value);
    if (!(await this.change(changed))) group.value = this.selectedRadio();
  }

  protected resetFilters(): void {
    const facet = this.facet();
    if (facet) void this.change(withoutSelection(facet));
  }

  protected change(facet: Facet): Promise<boolean> {
    return this.editor.changeFacet(this.id(), facet);
  }

  protected applyFilters(): void {
    this.range()?.reportNow();
    this.editor.apply();
  }
}
