import type { CategoryNode } from './categories.model';

/* A place in the tree is an index path: [2, 0] is the first child of the third top category. */

export const childrenOf = (node?: CategoryNode | null) => node?.subcategories ?? [];

export const lacksChildren = (node: CategoryNode) => Boolean(node.hasSubcategories) && !childrenOf(node).length;

/** The nodes on an index path, as far as they exist. */
export function nodesAlong(parent: CategoryNode | null, [index, ...below]: number[]): CategoryNode[] {
  const node = index === undefined ? undefined : childrenOf(parent)[index];
  return node ? [node, ...nodesAlong(node, below)] : [];
}

/** Where these nodes stand in another tree, as far as they are still in it. */
export function pathTo(parent: CategoryNode, [wanted, ...below]: CategoryNode[]): number[] {
  const index = childrenOf(parent).findIndex(({ id }) => id === wanted?.id);
  const node = childrenOf(parent)[index];
  return node ? [index, ...pathTo(node, below)] : [];
}

/** The tree with the children of `donor` under the node that has its id. */
export function withChildrenOf(tree: CategoryNode, donor: CategoryNode): CategoryNode {
  if (tree.id === donor.id) {
    const subcategories = childrenOf(donor);
    return { ...tree, subcategories, hasSubcategories: subcategories.length > 0 };
  }
  return { ...tree, subcategories: childrenOf(tree).map((child) => withChildrenOf(child, donor)) };
}
