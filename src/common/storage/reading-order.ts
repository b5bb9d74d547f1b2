interface Dependent {
  key: string;
  dependsOn?: string[];
}

/** The order of registration, except that what is depended on is read just before the first that needs it. */
export function inReadingOrder<T extends Dependent>(registrations: T[]): T[] {
  const ordered = new Set<T>();

  const place = (registration: T, waiting: string[] = []) => {
    const path = [...waiting, registration.key];
    if (waiting.includes(registration.key)) throw new Error(`Dependency cycle among states: ${path.join(' -> ')}`);
    for (const key of registration.dependsOn ?? []) {
      const dependency = registrations.find((other) => other.key === key);
      if (!dependency) throw new Error(`State '${registration.key}' depends on '${key}', which is not registered`);
      place(dependency, path);
    }
    ordered.add(registration);
  };

  const dependedOn = registrations.flatMap(({ dependsOn }) => dependsOn ?? []);
  registrations.filter(({ key }) => !dependedOn.includes(key)).forEach((registration) => place(registration));
  // Only a cycle that nothing else depends on is still left out, and placing it reports that.
  registrations.forEach((registration) => place(registration));
  return [...ordered];
}
