const MASK = '[hidden]';

/** In a query, a fragment, a form body or an intent, also when that address travels encoded inside another one. */
const SECRET_PARAMETER =
  /((?:^|[?&#;.]|%(?:25)?(?:3F|26|23))(?:access_token|refresh_token|code|pin|device_id)(?:=|%(?:25)?3D))[^&#;\s"'<>]*/gi;

/** A field named `code` is a product's or a coupon's, so among fields that name is no secret. */
const SECRET_FIELD = /^(?:access_token|refresh_token|id_token|pin|password|authorization)$/i;

/** A copy of anything that is about to be recorded, in which no token, login code or PIN can be read. */
export function withoutSecrets<T>(value: T): T {
  return clean(value, []) as T;
}

function clean(value: unknown, parents: object[]): unknown {
  if (typeof value === 'string') return value.replace(SECRET_PARAMETER, `$1${MASK}`);
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  if (parents.includes(value)) return '[circular]';

  const cleanPart = (part: unknown) => clean(part, [...parents, value]);
  if (Array.isArray(value)) return value.map(cleanPart);
  if (value instanceof URL) return cleanPart(value.href);

  const fields = Object.fromEntries(
    Object.entries(value).map(([name, part]) => [name, SECRET_FIELD.test(name) ? MASK : cleanPart(part)]),
  );
  if (!(value instanceof Error)) return fields;
  const copy = new Error(cleanPart(value.message) as string, { cause: cleanPart(value.cause) });
  return Object.assign(copy, fields, { name: value.name, stack: cleanPart(value.stack) });
}
