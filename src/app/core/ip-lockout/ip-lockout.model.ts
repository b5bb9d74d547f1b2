/** `GeoReputation`: only the web host is silent. `Blacklist`: the image host is too. */
export const IpLockoutType = { GeoReputation: 'GeoReputation', Blacklist: 'Blacklist' } as const;
export type IpLockoutType = keyof typeof IpLockoutType;

export const IpLockoutError = 'IpLockoutError';
