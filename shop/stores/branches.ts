import type { GeoPoint } from '@app/locations/locations.model';
import { notFound } from '../core/errors';
import { type Town, TOWNS } from '../map/towns';
import { CITY_STORES, REMOTE_TOWNS, STREETS, TOWNS_BY_SIZE } from './stores.data';
import type { Branch, Format } from './stores.model';

const FIRST_NUMBER = 1001;
const KM_PER_DEGREE = 111.2;
const FRENCH_CANTONS = ['GE', 'VD', 'NE', 'JU', 'FR'];
/** West of this, the Valais speaks French. */
const VALAIS_LANGUAGE_BORDER = 7.6;

interface Site {
  town: Town;
  name: string;
  postalCode: string;
  format: Format;
  geoPoint: GeoPoint;
}

const kmPerDegreeEast = (latitude: number) => KM_PER_DEGREE * Math.cos((latitude * Math.PI) / 180);

/** Switzerland is small enough to count as flat. */
export function kilometresBetween(one: GeoPoint, other: GeoPoint): number {
  const north = (one.latitude - other.latitude) * KM_PER_DEGREE;
  const east = (one.longitude - other.longitude) * kmPerDegreeEast((one.latitude + other.latitude) / 2);
  return Math.hypot(north, east);
}

function shifted({ latitude, longitude }: GeoPoint, kmEast: number, kmNorth: number): GeoPoint {
  return {
    latitude: Number((latitude + kmNorth / KM_PER_DEGREE).toFixed(5)),
    longitude: Number((longitude + kmEast / kmPerDegreeEast(latitude)).toFixed(5)),
  };
}

function sitesInCity(town: Town): Site[] {
  return (CITY_STORES[town.name] ?? []).map(([district, postalCode, format, kmEast, kmNorth]) => {
    return { town, name: `${town.name} ${district}`, postalCode, format, geoPoint: shifted(town, kmEast, kmNorth) };
  });
}

function formatFor({ people }: Town): Format {
  if (people > 23_000) return 'megastore';
  return people > 11_000 ? 'supermarket' : 'village';
}

function siteInTown(town: Town): Site {
  const [postalCode = ''] = town.postcodes;
  return { town, name: town.name, postalCode, format: formatFor(town), geoPoint: shifted(town, 0, 0) };
}

function streetsOf({ canton, longitude }: Town): string[] {
  if (canton === 'TI') return STREETS.it;
  const isFrench = FRENCH_CANTONS.includes(canton) || (canton === 'VS' && longitude < VALAIS_LANGUAGE_BORDER);
  return isFrench ? STREETS.fr : STREETS.de;
}

function toBranch({ town, name, postalCode, format, geoPoint }: Site, index: number): Branch {
  const vstId = String(FIRST_NUMBER + index);
  const streets = streetsOf(town);
  const address = {
    id: `store-${vstId}`,
    line1: streets[index % streets.length] ?? '',
    line2: String(3 + ((index * 7) % 60)),
    postalCode,
    town: town.name,
    // No Swiss number begins like this, so a tap on it disturbs nobody.
    phone: `+41 10 555 ${vstId.slice(0, 2)} ${vstId.slice(2)}`,
  };
  const isPickupPossible = format === 'megastore' || (format === 'supermarket' && index % 4 !== 3);
  return { vstId, name: `Vemo ${name}`, format, address, geoPoint, isPickupPossible };
}

function allSites(): Site[] {
  const towns = TOWNS.filter(({ kind, postcodes }) => kind === 'town' && postcodes.length);
  const others = towns.filter(({ name }) => !(name in CITY_STORES));
  const served = others.filter(({ name }, rank) => rank < TOWNS_BY_SIZE || REMOTE_TOWNS.includes(name));
  return [...towns.flatMap(sitesInCity), ...served.map(siteInTown)];
}

/** Stores never change, so they are no part of what the shop remembers. */
export const BRANCHES: readonly Branch[] = allSites().map(toBranch);

export const findBranch = (vstId: string | undefined) => BRANCHES.find((branch) => branch.vstId === vstId);

export function requireBranch(vstId: string): Branch {
  const branch = findBranch(vstId);
  if (!branch) throw notFound('There is no such store.');
  return branch;
}

export const findBranchByAddress = (addressId: string) => BRANCHES.find(({ address }) => address.id === addressId);
