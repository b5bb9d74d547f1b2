import { TrackFilterSearchEvent } from '@app/shell/analytics/analytics.actions';
import { FacetSearchCategory } from '@app/shell/analytics/analytics.model';

/** `facetCount` is the number of choices that are selected in the section after the change. */
export function trackFilterChoice(section: string, choice: string, isOn: boolean, facetCount: number) {
  const label = `${choice}: ${isOn}`;
  return new TrackFilterSearchEvent({
    facetSearch_category: FacetSearchCategory.Produktliste,
    facetSearch_facetCount: facetCount,
    facetSearch_label: label,
    facetSearch_sectionName: section,
    event_attribute3: label,
  });
}
