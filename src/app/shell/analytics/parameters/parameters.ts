export type EventParameters = Record<string, unknown>;

/** Parameters, or what `condition && parameters` leaves when there are none. */
export type OptionalParameters = EventParameters | false | null | undefined;

/** Later maps win. What is absent is left out, so it neither travels as a key nor hides an earlier value. */
export const merged = (...maps: OptionalParameters[]): EventParameters =>
  Object.fromEntries(
    maps.flatMap((map) => Object.entries(map || {})).filter(([, value]) => value !== undefined && value !== null),
  );

export const stringFromBoolean = (value: unknown) => (value ? 'y' : 'n');
