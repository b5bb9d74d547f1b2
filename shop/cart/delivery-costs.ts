import type { Rappen } from '../catalogue/catalogue.model';

export const FREE_DELIVERY_FROM: Rappen = 15_000;

const DELIVERY_COSTS: [below: Rappen, cost: Rappen][] = [
  [10_000, 790],
  [FREE_DELIVERY_FROM, 390],
];

export const usualDeliveryCost = (goods: Rappen): Rappen => DELIVERY_COSTS.find(([below]) => goods < below)?.[1] ?? 0;
