import type { KeyValueEntry, RewardEntry, RewardMap } from "./records";

type ValueMap<V> = Readonly<Record<string, V>>;

export const rewardsToArray = (map?: RewardMap | null): RewardEntry[] =>
  Object.entries(map ?? {}).map(([id, amount]) => ({ id: Number(id), amount }));

/** A map as a list; keys that begin with a number become that number. */
export const dic2Arr = <V>(map: ValueMap<V> | null | undefined): KeyValueEntry<V>[] =>
  Object.entries(map ?? {}).map(([key, value]) => {
    const number = Number.parseInt(key, 10);
    return { key: Number.isNaN(number) ? key : number, value };
  });

export const dic2Arr2 = <V>(map: ValueMap<V> | null | undefined): V[] => Object.values(map ?? {});

/** The value under a key, nothing when it is missing, 0, false or empty. */
export const getMapValue = <V>(map: ValueMap<V>, key: string | number): V | undefined => (Object.hasOwn(map, key) && map[key]) || undefined;

function nearest<V>(key: number, map: ValueMap<V> | null | undefined, side: -1 | 1): V | undefined {
  if (!map) return undefined;
  if (Object.hasOwn(map, key)) return map[key];
  const distance = (other: string): number => (Number(other) - key) * side;
  const [best] = Object.keys(map)
    .filter((other) => distance(other) > 0)
    .sort((a, b) => distance(a) - distance(b));
  return best === undefined ? undefined : map[best];
}

/** The value under a key or under the nearest lower one: for maps keyed by thresholds. */
export const getFloorValue = <V>(key: number, map: ValueMap<V> | null | undefined): V | undefined => nearest(key, map, -1);

/** The value under a key or under the nearest higher one. */
export const getCeilValue = <V>(key: number, map: ValueMap<V> | null | undefined): V | undefined => nearest(key, map, 1);

/** Server records of a key and a JSON text as a map of the parsed values; a text that is no JSON is left out. */
export function itemTipExtraToObj(list: readonly { key: string; val: string }[] | null | undefined): Record<string, unknown> {
  const values: [string, unknown][] = [];
  for (const { key, val } of list ?? []) {
    try {
      values.push([key, JSON.parse(val)]);
    } catch {
      console.error(`The extra "${key}" of a reward notice is no JSON: ${val}`);
    }
  }
  return Object.fromEntries(values);
}

/** Copies the members of a record or list, with all records and lists in them, into the target or a new one of its kind. */
export function deepClone<T extends object>(source: T, target: object = Array.isArray(source) ? [] : {}): T {
  for (const [key, value] of Object.entries(source)) {
    (target as Record<string, unknown>)[key] = typeof value === "object" && value !== null ? deepClone(value) : value;
  }
  return target as T;
}
