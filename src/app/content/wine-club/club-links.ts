/*
 * Describes the rows of the wine club page as data, which the club component turns into
 * navigation. A `target` that starts with a slash is a page within the app, while 'external' goes
 * to the in-app browser. The union ties each `type` to its kind of target, so a wrong pairing does
 * not compile. For external rows `type` is also part of the lookup key for the address, so
 * renaming one means renaming those keys too.
 */
import {
  calendarOutline,
  diamondOutline,
  hourglassOutline,
  personCircleOutline,
  pricetagOutline,
  wineOutline,
} from 'ionicons/icons';

/** A row of the wine club's page. Its texts are keys. */
export type ClubLinkConfig = { title: string; description: string; icon: string } & (
  | { type: 'assortment' | 'rarities' | 'fair'; target: `/${string}` }
  | { type: 'club'; target: 'external'; useLoggedOutUvaliaUrl?: false }
  | { type: 'vintage_year_review' | 'events'; target: 'external'; useLoggedOutUvaliaUrl: true }
);

/**
 * Kept apart from the list because only members get this row. Without `useLoggedOutUvaliaUrl` its
 * address is looked up as a web site page, whatever the login.
 */
export const myUvaliaConfig: ClubLinkConfig = {
  type: 'club',
  title: 'app.more.uvalia.myUvaliaTitle',
  description: 'app.more.uvalia.clubMemberIntro',
  icon: personCircleOutline,
  target: 'external',
};

/**
 * Non-members are handed this very array, not a copy, so nothing may change it in place.
 */
export const linkConfig: ClubLinkConfig[] = [
  {
    type: 'assortment',
    title: 'app.more.uvalia.assortmentTitle',
    description: 'app.more.uvalia.assortmentDescription',
    icon: wineOutline,
    target: '/tabs/more/category/m_0222',
  },
  {
    type: 'rarities',
    title: 'app.more.uvalia.raritiesTitle',
    description: 'app.more.uvalia.raritiesDescription',
    icon: diamondOutline,
    target: '/tabs/more/category/m_2511',
  },
  {
    type: 'fair',
    title: 'app.more.uvalia.fairTitle',
    description: 'app.more.uvalia.fairDescription',
    icon: pricetagOutline,
    target: '/tabs/more/category/m_0225',
  },
  {
    type: 'vintage_year_review',
    title: 'app.more.uvalia.jahrgangTitle',
    description: 'app.more.uvalia.jahrgangDescription',
    icon: hourglassOutline,
    target: 'external',
    useLoggedOutUvaliaUrl: true,
  },
  {
    type: 'events',
    title: 'app.more.uvalia.eventsTitle',
    description: 'app.more.uvalia.eventsDescription',
    icon: calendarOutline,
    target: 'external',
    useLoggedOutUvaliaUrl: true,
  },
];
