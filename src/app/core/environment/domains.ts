/** The domain itself or a host below it: "notvemo.example" is not in "vemo.example". */
export const isInDomain = ({ hostname }: URL, domain: string) => hostname === domain || hostname.endsWith(`.${domain}`);

/** The domain that a site's hosts share: that of "https://www.vemo.example" is "vemo.example". */
export const domainOf = (site: string) => new URL(site).hostname.replace(/^www\./, '');
