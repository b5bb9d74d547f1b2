/** The domain itself or a host below it: "notvemo.example" is not in "vemo.example". */
export const isInDomain = ({ hostname }: URL, domain: string) => hostname === domain || hostname.endsWith(`.${domain}`);
