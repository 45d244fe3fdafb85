/** What a class offers by its static members. */
type Members<T> = Pick<T, Exclude<keyof T, "prototype">>;
type Joined<T extends object[]> = T extends [infer First extends object, ...infer Others extends object[]]
  ? keyof Members<First> & keyof Joined<Others> extends never
    ? Members<First> & Joined<Others>
    : { fault: `two parts offer ${string & keyof Members<First> & keyof Joined<Others>}` }
  : new () => object;

/**
 * The base of a protocol class that is too large for one file: each concern is a class of its own, which keeps its state,
 * and what they offer is also reached through the whole: `class DungeonPto extends joined(DungeonTeamPto, DungeonGiftPto) {`.
 */
export function joined<T extends object[]>(...parts: T): Joined<T> {
  const whole = class {};
  for (const part of parts as Record<string, unknown>[])
    for (const [name, { value, enumerable }] of Object.entries(Object.getOwnPropertyDescriptors(part))) {
      if (name in whole) continue;
      const isMethod = typeof value === "function" && !enumerable;
      // A method works on its own class, whose private members may have the names of another's.
      if (isMethod) Object.defineProperty(whole, name, { value: value.bind(part) });
      else
        Object.defineProperty(whole, name, {
          get: () => part[name],
          set(next) {
            part[name] = next;
          },
        });
    }
  return whole as Joined<T>;
}
