export const ROOT_CATEGORY = 'M_ROOT';

export interface CategoryNode {
  id: string;
  name: string;
  lastModified?: string;
  hasSubcategories?: boolean;
  productCount?: number;
  /** Decoration; absolute, or a path on the web host. */
  imageUrl?: string;
  /** Empty while they are not loaded, and when there are none. */
  subcategories?: CategoryNode[];
  /** Only on the root: "categoryHierarchyWsDTO". */
  type?: string;
}
