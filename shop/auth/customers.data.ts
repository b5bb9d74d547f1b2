import type { Customer } from './auth.model';

/** Invented people, to be typed into the sign-in form; their passwords protect nothing. */
export const CUSTOMERS: Customer[] = [
  { id: '1000001', email: 'anna@vemo.example', password: 'erdbeere' },
  { id: '1000002', email: 'luc+vin@vemo.example', password: 'raisin+rouge' },
  { id: '1000003', email: 'giulia@vemo.example', password: 'limone', linkedToZelvoId: true },
  { id: '1000004', email: 'ben@vemo.example', password: 'pretzel', blocked: true },
];
