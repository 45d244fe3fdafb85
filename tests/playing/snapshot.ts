/**
 * Notes the contents of all objects that can be reached from the roots, and returns how to put them back in place.
 * What `isApart` names is neither entered nor put back; nor is what only a closure holds.
 */
export function snapshot(roots: unknown[], isApart: (value: object) => boolean): () => void {
  const restores: (() => void)[] = [];
  const seen = new Set<object>();
  const add = (value: unknown): void => {
    const holds = typeof value === "function" ? isClass(value) : typeof value === "object" && value !== null;
    if (holds && !ArrayBuffer.isView(value) && !isApart(value as object)) seen.add(value as object);
  };
  roots.forEach(add);
  // Walking a Set reaches what is added meanwhile.
  for (const thing of seen) restores.push(note(thing, add));
  return () => restores.forEach((restore) => restore());
}

/** Only a class has a prototype that can't be replaced. */
const isClass = (value: object): boolean => Object.getOwnPropertyDescriptor(value, "prototype")?.writable === false;

function note(thing: object, add: (value: unknown) => void): () => void {
  if (thing instanceof Map) {
    const entries = [...thing];
    entries.flat().forEach(add);
    return () => {
      thing.clear();
      for (const [key, value] of entries) thing.set(key, value);
    };
  }
  if (thing instanceof Set) {
    const values = [...thing];
    values.forEach(add);
    return () => {
      thing.clear();
      for (const value of values) thing.add(value);
    };
  }
  const record = thing as Record<string, unknown>;
  // By descriptors, so that no getter runs.
  const fields = Object.getOwnPropertyDescriptors(record);
  const values = Object.entries(fields).filter(([, field]) => field.writable);
  for (const { value } of Object.values(fields)) add(value);
  return () => {
    for (const key of Object.keys(record)) if (!Object.hasOwn(fields, key)) delete record[key];
    for (const [key, { value }] of values) if (record[key] !== value) record[key] = value;
  };
}
