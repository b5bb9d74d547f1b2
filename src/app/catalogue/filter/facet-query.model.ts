import { AVAILABLE_ONLINE, type Facet, FacetType, onValue, selectedValues, storeValue } from './facet.model';

/* A list's filter travels as one parameter, `query`: "brand:b1:brand:b2:price:[2+TO+10]:availableOnline:false". */

/** The query of a page of products. Unlike `countQuery`, it sends the bounds of a range that is not marked selected. */
export function listQuery(facets: Facet[] | undefined, availableOnline: boolean): string {
  const filters = (facets ?? []).filter(({ code }) => code !== AVAILABLE_ONLINE);
  const rangeCounts = ({ selected, minValue, maxValue }: Facet) => Boolean(selected || minValue || maxValue);
  return deepLinkQuery(termsOf(filters, rangeCounts).join(':'), availableOnline);
}

/** The query of a link, which is sent as it came. */
export function deepLinkQuery(query: string | undefined, availableOnline: boolean): string {
  return joined([query, `${AVAILABLE_ONLINE}:${availableOnline}`]);
}

/** The query that asks how many results an edited filter would give; also that of the order history. */
export function countQuery(facets: Facet[] | undefined, extraQuery: string, availableOnline: boolean | string): string {
  const query = joined([...termsOf(facets ?? [], ({ selected }) => Boolean(selected)), extraQuery]);
  const onlineTerm = `${AVAILABLE_ONLINE}:${availableOnline}`;
  const hasOnlineTerm = /availableOnline:(true|false)/.test(query);
  return hasOnlineTerm ? query.replace(`${AVAILABLE_ONLINE}:true`, onlineTerm) : joined([query, onlineTerm]);
}

/** The query for which the offers category names the magazine of a store. */
export const magazineQuery = (vstId?: string) => (vstId ? `posFilter:${vstId}_POS` : '');

const joined = (terms: (string | undefined)[]) => terms.filter(Boolean).join(':');

function termsOf(facets: Facet[], rangeCounts: (range: Facet) => boolean): string[] {
  return facets.flatMap((facet) => valueParts(facet, rangeCounts).map((value) => `${facet.code}:${value}`));
}

function valueParts(facet: Facet, rangeCounts: (range: Facet) => boolean): string[] {
  switch (facet.facetTypeValue) {
    case FacetType.VEMOPOSFILTER: {
      const store = storeValue(facet);
      return store ? [`${store.code}_POS`] : [];
    }
    case FacetType.CATEGORYOPTIONSCHECKBOX:
      return onValue(facet)?.selected ? ['true'] : [];
    case FacetType.MULTISELECTOR:
    case FacetType.MULTISELECTAND:
    case FacetType.VEMORADIOBOX:
      return selectedValues(facet).map(({ code }) => code);
    case FacetType.VEMORANGESLIDER: {
      const { minValue, maxValue } = facet;
      const hasBounds = typeof minValue === 'number' && typeof maxValue === 'number';
      return hasBounds && rangeCounts(facet) ? [`[${minValue}+TO+${maxValue}]`] : [];
    }
    default:
      return [];
  }
}

/**
 * The `encoder` of `HttpParams` for every request with a query. The server wants colons and plus signs as they are;
 * what could start another parameter or a fragment is escaped.
 */
export class UriParamEncoder {
  readonly encodeKey = (text: string) => encodeURI(text).replace(/[&=#]/g, encodeURIComponent);
  readonly encodeValue = this.encodeKey;
  readonly decodeKey = decodeURIComponent;
  readonly decodeValue = decodeURIComponent;
}
