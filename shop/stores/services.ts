import type { ServiceCluster } from '@app/locations/locations.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { type Localized, say } from '../core/language';
import { drawFor } from './stock';
import type { Branch } from './stores.model';

/** Every megastore offers everything; `share` is how many of the other stores offer the service. */
type Service = [id: string, share: number, name: Localized];

const CLUSTERS: { id: string; name: Localized; services: Service[] }[] = [
  {
    id: 'counters',
    name: say('Frischetheken', 'Comptoirs frais', 'Banchi del fresco', 'Fresh-food counters'),
    services: [
      ['bakery', 0.6, say('Hausbäckerei', 'Boulangerie maison', 'Panetteria interna', 'In-store bakery')],
      ['butcher', 0.4, say('Metzgerei', 'Boucherie', 'Macelleria', 'Butcher’s counter')],
      ['cheese', 0.35, say('Käsetheke', 'Fromagerie', 'Banco dei formaggi', 'Cheese counter')],
      ['fish', 0.1, say('Fischtheke', 'Poissonnerie', 'Pescheria', 'Fish counter')],
      ['flowers', 0.3, say('Blumen', 'Fleurs', 'Fiori', 'Flowers')],
    ],
  },
  {
    id: 'shopping',
    name: say('Einkaufen', 'Achats', 'Spesa', 'Shopping'),
    services: [
      ['self-scanning', 0.5, say('Self-Scanning', 'Self-scanning', 'Self-scanning', 'Self-scanning')],
      ['cash', 0.8, say('Bargeldbezug', 'Retrait d’espèces', 'Prelievo di contanti', 'Cashback')],
      ['recycling', 0.9, say('Recyclingstelle', 'Point de recyclage', 'Punto di riciclaggio', 'Recycling point')],
    ],
  },
  {
    id: 'access',
    name: say('Anreise und Zugang', 'Accès', 'Accesso', 'Getting there'),
    services: [
      ['parking', 0.5, say('Parkplätze', 'Places de parc', 'Parcheggi', 'Car park')],
      ['charging', 0.15, say('Ladestation', 'Borne de recharge', 'Stazione di ricarica', 'Charging point')],
      [
        'step-free',
        0.85,
        say('Stufenlos zugänglich', 'Accès sans marches', 'Accesso senza gradini', 'Step-free access'),
      ],
    ],
  },
];

const isOffered = ({ vstId, format }: Branch, [id, share]: Service) =>
  format === 'megastore' || drawFor(vstId, id) < share;

export function offersAll(branch: Branch, serviceIds: string[]): boolean {
  const all = CLUSTERS.flatMap(({ services }) => services);
  return serviceIds.every((wanted) => all.some((service) => service[0] === wanted && isOffered(branch, service)));
}

export const clustersOf = (branch: Branch, language: Language): ServiceCluster[] =>
  CLUSTERS.map(({ id, name, services }) => ({
    id,
    description: name[language],
    services: services
      .filter((service) => isOffered(branch, service))
      .map(([id, , name]) => ({ id, description: name[language] })),
  })).filter(({ services }) => services.length);

/** What a search can be narrowed by. */
export const filterClusters = (chosenIds: string[], language: Language): ServiceCluster[] =>
  CLUSTERS.map(({ id, name, services }) => ({
    id,
    description: name[language],
    services: services.map(([id, , name]) => ({ id, description: name[language], selected: chosenIds.includes(id) })),
  }));
