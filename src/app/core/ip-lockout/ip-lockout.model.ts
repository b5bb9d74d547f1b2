/** `GeoReputation`: only the web host is silent. `Blacklist`: the image host is too, and a request was refused. */
export const IpLockoutType = { GeoReputation: 'GeoReputation', Blacklist: 'Blacklist' } as const;
export type IpLockoutType = keyof typeof IpLockoutType;

export const IpLockoutError = 'IpLockoutError';
