/** What a class offers by its static members. */
type Members<T> = Pick<T, Exclude<keyof T, "prototype">>;
type Joined<T extends object[]> = T extends [infer First extends object, ...infer Others extends object[]]
  ? Both<Members<First>, Joined<Others>>
  : new () => object;
/** The compiler shows the other type when two parts offer something under one name. */
type Both<A, B> = keyof A & keyof B extends never ? A & B : { fault: `two parts offer ${string & keyof A & keyof B}` };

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
