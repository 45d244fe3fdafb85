/**
 * The message schema as typed values. Each feature declares its records and calls once, in `src/<room>/schema.ts`:
 *
 *     export const Friend = record("Friend", { uid: str, level: int, power: int64, tags: list(int) });
 *     export const friendCalls = calls("friend", {
 *       rpc_server_friend_gift: [17001, { uid: str }, { count: int }],
 *       rpc_client_friend_list: [17002, { friends: list(Friend) }],
 *     });
 *
 * Every argument stands in an object of its own, since their order is the order on the wire. An id, once given,
 * belongs to its call for ever. Ranges of ids:
 *
 *     net       1- 999   battle    5000- 5999   missions  10000-10999   legion         15000-15999   draws  20000-20999
 *     login  1000-1499   generals  6000- 6999   treasures 11000-11999   legion_events  16000-16999
 *     sdk    1500-1999   pve       7000- 7999   arenas    12000-12999   social         17000-17999
 *     player 2000-2999   growth    8000- 8999   dungeon   13000-13999   shop           18000-18999
 *     items  3000-3999   horses    9000- 9999   mines     14000-14999   activities     19000-19999
 *     main   4000-4999
 */

import type { Int64Pair } from "#core/data/records";

/** How a value travels: the codec's type code, whether it is a list, and the record's declaration. */
export interface Type<T> {
  readonly code: number;
  readonly list: boolean;
  readonly record?: RecordType;
  /** Exists for the compiler only. */
  readonly $value?: T;
}

/** A type that a list can hold; lists of lists don't travel. */
export interface Single<T> extends Type<T> {
  readonly list: false;
}

type Fields = Readonly<Record<string, Type<any>>>;

/** The declaration of one record; also the type of a field or argument that holds it. */
export interface RecordType<F extends Fields = Fields> extends Single<{ -readonly [K in keyof F]: Value<F[K]> }> {
  readonly name: string;
  readonly fields: F;
}

type CallDefs = Readonly<Record<string, readonly [id: number, ...args: Fields[]]>>;

/** The calls of one feature, as `calls` returns them. */
export interface Calls<C extends CallDefs = CallDefs, M extends string = string> {
  readonly module: M;
  readonly defs: C;
}

type Value<T> = T extends Type<infer V> ? V : never;
type IsUnion<T, U = T> = T extends unknown ? ([U] extends [T] ? false : true) : never;
type Argument<A> = IsUnion<keyof A> extends true ? "give each argument an object of its own" : Value<A[keyof A]>;

/** The value of a declared record: `type Friend = Rec<typeof Friend>`. */
export type Rec<T extends Type<any>> = Value<T>;
/** The names of the calls of a feature. */
export type CallName<S extends Calls> = keyof S["defs"] & string;
/** The arguments of a call, as a tuple. */
export type Args<S extends Calls, N extends CallName<S>> = S["defs"][N] extends readonly [number, ...infer A]
  ? { -readonly [I in keyof A]: Argument<A[I]> }
  : never;
/** The type of a sender: `@c2s() static rpc_server_x: Send<typeof xCalls, "rpc_server_x">`. */
export type Send<S extends Calls, N extends CallName<S>> = (...args: Args<S, N>) => void;

const single = <T>(code: number): Single<T> => ({ code, list: false });

export const int = single<number>(0);
export const str = single<string>(1);
export const int8 = single<number>(6);
export const int16 = single<number>(7);
export const float = single<number>(8);
export const double = single<number>(9);
export const int64 = single<number>(10);

/** A list of numbers, texts or records. */
export const list = <T>(of: Single<T>): Type<T[]> => ({ code: of.code, list: true, record: of.record });

/** A large number as two whole ones; `Tools.getInt64` puts them together. */
export const int64Pair = list(int) as Type<unknown> as Type<Int64Pair>;

/** Declares a record; its fields travel in the order written. */
export function record<const F extends Fields>(name: string, fields: F): RecordType<F> {
  checkName(name, "Record");
  for (const field of Object.keys(fields)) checkName(field, `Field of record "${name}"`);
  const made: { code: number; list: false; name: string; fields: F; record?: RecordType } = { code: 2, list: false, name, fields };
  made.record = made as RecordType;
  return made as RecordType<F>;
}

/** Declares the calls of one feature; `module` is the name that the schema gives them. */
export function calls<const C extends CallDefs, M extends string>(module: M, defs: C): Calls<C, M> {
  for (const [name, [id, ...args]] of Object.entries(defs)) {
    checkName(name, "Call");
    if (!Number.isInteger(id) || id < 1 || id > 0x7fffffff)
      throw new Error(`Call "${name}" has the id ${id}: give it a positive whole number`);
    for (const [i, arg] of args.entries()) {
      const names = Object.keys(arg);
      if (names.length !== 1)
        throw new Error(`Argument ${i + 1} of "${name}" has ${names.length} names: write [${id}, { a: int }, { b: str }]`);
      checkName(names[0]!, `Argument of "${name}"`);
    }
  }
  return { module, defs };
}

// An object would put a name of digits before all others, whatever the order written.
function checkName(name: string, what: string): void {
  if (!/^[A-Za-z_]\w*$/.test(name)) throw new Error(`${what}: "${name}" is no name; use letters, digits and underscores`);
}

const isRecord = (value: unknown): value is RecordType =>
  typeof value === "object" && value !== null && "fields" in value && "code" in value;
const isCalls = (value: unknown): value is Calls => typeof value === "object" && value !== null && "defs" in value && "module" in value;

/**
 * The schema text that client and server load, from the exports of all schema files (`{ "src/net/schema.ts": exports }`).
 * The same files always give the same text, whatever their order.
 */
export function schemaText(modules: Readonly<Record<string, object>>): string {
  const classes = new Map<string, { type: RecordType; file: string }>();
  const ids = new Map<number, string>();
  const names = new Map<string, string>();
  const functions: string[] = [];

  // Records come after those that they hold, so that an index never points at a class still to come.
  const addRecord = (type: RecordType, file: string): void => {
    const known = classes.get(type.name);
    if (known?.type === type) return;
    if (known) throw new Error(`Record "${type.name}" is declared in ${known.file} and in ${file}: import the first or rename one`);
    for (const field of Object.values(type.fields)) if (field.record) addRecord(field.record, file);
    classes.set(type.name, { type, file });
  };
  const typeOf = (type: Type<unknown>): string => {
    const index = type.record ? [...classes.keys()].indexOf(type.record.name) : -1;
    return `type:${type.code},class_index:${index},array:${type.list ? -1 : 0}`;
  };

  const files = Object.entries(modules).sort(([a], [b]) => (a < b ? -1 : 1));
  const seen = new Set<Calls>();
  for (const [file, exports] of files) {
    for (const value of Object.values(exports)) {
      if (isRecord(value)) addRecord(value, file);
      if (!isCalls(value) || seen.has(value)) continue;
      seen.add(value);
      for (const [name, [id, ...args]] of Object.entries(value.defs)) {
        const here = `"${name}" (${file})`;
        if (ids.has(id)) throw new Error(`Id ${id} belongs to ${ids.get(id)} and to ${here}: give the newer one a free id`);
        if (names.has(name)) throw new Error(`Call "${name}" is declared in ${names.get(name)} and in ${file}: remove one`);
        ids.set(id, here);
        names.set(name, file);
        // The first argument is the server's own handle of the player and never travels.
        functions.push(`function_id:${id},c_imp:0,arg_count:${args.length + 1},module:${value.module},function_name:${name}`);
        functions.push("arg_type:0,class_index:-1,array:0,arg_name:user");
        for (const arg of args) {
          const [argName, type] = Object.entries(arg)[0]!;
          if (type.record) addRecord(type.record, file);
          functions.push(`arg_${typeOf(type)},arg_name:${argName}`);
        }
      }
    }
  }

  const lines = [`class_count:${classes.size}`];
  for (const { type } of classes.values()) {
    const fields = Object.entries(type.fields);
    lines.push(`field_count:${fields.length},c_imp:0,class_name=${type.name}`);
    for (const [name, field] of fields) lines.push(`field_${typeOf(field)},field_name:${name}`);
  }
  return [...lines, `function_count:${ids.size}`, ...functions].join("\n") + "\n";
}
