interface Memory<Value> {
  value: Value;
}

/** Something the phone still knows after the app has been restarted. */
export function remembered<Value>(name: string, initial: Value, storage = localStorage): Memory<Value> {
  const key = `phone.${name}`;
  return {
    get value() {
      const stored = storage.getItem(key);
      return stored === null ? initial : (JSON.parse(stored) as Value);
    },
    set value(value) {
      storage.setItem(key, JSON.stringify(value));
    },
  };
}

/** An identifier that is made at first use and then stays with the installation. */
export function installationId(name: string): string {
  return (remembered<string | null>(name, null).value ??= crypto.randomUUID());
}
