/*
 * Feeds a server's messages with awkward arguments, guided by the field descriptions in its RPC
 * configuration. Two paths lead through it: one builds arguments from nothing, the other walks
 * real ones alongside their fields and swaps in invented parts, also inside strings that hold
 * JSON. Both draw from the same tables of edge values and one seeded stream. The last function
 * works on the other end, taking the invented texts out of what a screen shows.
 */
import { parseObject } from "#core/data/json";
import { type RPCFieldInfo, RPCType } from "#net/rpc_cfg";
import type { GameServer } from "#server/game_server";
import { seededRandom } from "./chance";

/** The size that no harmless text asks for: a screen that draws it has taken a text for markup. */
export const SHOUT = 77;

/**
 * The 8-, 16- and 32-bit rows include both ends of their signed range. The 64-bit row keeps to
 * powers of two for its large values, since a double holds those exactly but not every integer
 * above 2 ** 53.
 */
const NUMBERS: Partial<Record<RPCType, number[]>> = {
  [RPCType.RPC_INT]: [0, -1, 1, 2, 7, 100, 99999, 2 ** 31 - 1, -(2 ** 31), 1893456000, 1000000000],
  [RPCType.RPC_INT8]: [0, -1, 1, 2, 127, -128],
  [RPCType.RPC_INT16]: [0, -1, 1, 2, 32767, -32768],
  [RPCType.RPC_INT64]: [0, -1, 1, 2 ** 40, 2 ** 62, -(2 ** 62)],
};

export const TEXTS = [
  "",
  " ",
  "0",
  "-1",
  "云中客",
  `<size=${SHOUT}>大<on click="privateClick">云长</on></size>`,
  `<img src="https://x.invalid/a.png"/><br/>&lt;b&gt;</color>`,
  "{0}%s%d\\n{name}\n\n\n",
  "{",
  "[]",
  "{}",
  "null",
  "[1,2",
  "[null]",
  '{"a":{"b":[]},"length":-1}',
  `[[1,2],{"id":-1},"<size=${SHOUT}>x</size>"]`,
  '{"__proto__":{"x":1},"id":null,"list":null}',
  "javascript:alert(1)",
  "file:///etc/passwd",
  "data:text/html,x",
  "1,2,3",
  "1:2|3:4",
  "a".repeat(3000),
  "乱".repeat(1000),
  "😀'\"&<>\u0000\u202e",
];

const JSON_VALUES = [
  null,
  true,
  0,
  -1,
  0.5,
  1e300,
  2 ** 31,
  "",
  "x",
  "7",
  `<size=${SHOUT}>大</size>`,
  [],
  {},
  [[null]],
  [1, -1],
  { id: "x" },
];

/** Invents values that fit the schema and nothing else; the same seed gives the same. */
export class HostileValues {
  /**
   * One stream serves every choice, so an added, dropped or reordered draw changes all values that
   * follow for the same seed.
   */
  private readonly random: () => number;
  constructor(
    private readonly server: GameServer,
    seed: number,
  ) {
    this.random = seededRandom(seed);
  }

  /** Arguments for a message, all invented. */
  invent(name: string): unknown[] {
    return this.argumentsOf(name).map((field) => this.value(field, 0));
  }

  /** A real message with a few things in it changed: that gets deeper. */
  spoil(name: string, values: readonly unknown[]): unknown[] {
    // Drawn once for the whole message, so some messages stay nearly intact while others are
    // changed throughout.
    const share = this.pick([0.05, 0.2, 0.5]);
    return this.argumentsOf(name).map((field, i) => this.spoilt(field, values[i], share, 0));
  }

  /** The JSON text of a real one in which a few things have changed; any other text stays. */
  spoilText(text: string, share = this.pick([0.02, 0.1, 0.3])): string {
    // Plain text skips the parser, and a falsy parse result also leaves the text as it was.
    const value = /^[[{]/.test(text) && parseObject(text);
    return value ? JSON.stringify(this.spoilJson(value, share)) : text;
  }

  /**
   * Keys and list lengths survive unless a container is itself replaced, and a replacement is not
   * descended into.
   */
  private spoilJson(value: unknown, share: number): unknown {
    if (this.random() < share) return this.pick(JSON_VALUES);
    if (Array.isArray(value)) return value.map((one) => this.spoilJson(one, share));
    if (typeof value !== "object" || value === null) return value;
    return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, this.spoilJson(one, share)]));
  }

  /** A message has only so much room. */
  fits(name: string, values: readonly unknown[]): boolean {
    const { rpc } = this.server;
    try {
      return !!rpc.pack(rpc.cfg.getPidFromPname(name)!, ...values);
    } catch {
      return false;
    }
  }

  pick<T>(among: readonly T[]): T {
    return among[Math.floor(this.random() * among.length)]!;
  }

  private argumentsOf(name: string): readonly RPCFieldInfo[] {
    const { cfg } = this.server.rpc;
    // The first declared argument is left out, so the values given to spoil must start at the
    // second for the indexes to match.
    return cfg.funcCfg.get(cfg.getPidFromPname(name)!)!.args.slice(1);
  }

  private value(field: RPCFieldInfo, depth: number): unknown {
    if (field.array !== -1) return this.single(field, depth);
    // Nested classes multiply their lists, hence the smaller counts further down.
    const count = this.pick(depth > 1 ? [0, 1, 2] : [0, 1, 2, 3, 12]);
    const list = Array.from({ length: count }, () => this.single(field, depth));
    if (count && this.random() < 0.3) list.push(list[0]);
    return list;
  }

  private single(field: RPCFieldInfo, depth: number): unknown {
    if (field.type === RPCType.RPC_STRING) return this.pick(TEXTS);
    // A numeric type needs a row in NUMBERS before a message can use it, or this throws.
    if (field.type !== RPCType.RPC_CLASS) return this.pick(NUMBERS[field.type as RPCType]!);
    return Object.fromEntries(this.fieldsOf(field).map((inner) => [inner.name, this.value(inner, depth + 1)]));
  }

  private fieldsOf(field: RPCFieldInfo): readonly RPCFieldInfo[] {
    return this.server.rpc.getClassInfo(field.class_index)!.field;
  }

  private spoilt(field: RPCFieldInfo, value: unknown, share: number, depth: number): unknown {
    // Whole arguments are replaced half as often as what lies inside them: a share of 0.2 gives
    // 0.1 here and 0.2 below.
    if (this.random() < share / (depth ? 1 : 2)) return this.value(field, depth);
    if (Array.isArray(value)) {
      // An array of -1 marks a list, so 0 makes each element count as a single value.
      const list = value.map((one) => this.spoilt({ ...field, array: 0 }, one, share, depth + 1));
      if (this.random() < share) list.reverse();
      if (list.length && this.random() < share) list.push(list[0]);
      return list;
    }
    if (field.type === RPCType.RPC_STRING) return this.spoilText(value as string, share);
    if (field.type !== RPCType.RPC_CLASS) return value;
    const record = value as Record<string, unknown>;
    return Object.fromEntries(this.fieldsOf(field).map((inner) => [inner.name, this.spoilt(inner, record[inner.name], share, depth + 1)]));
  }
}

/**
 * Longer texts go first because shorter ones occur within them: removing "[]" early would break up
 * the JSON text around it, which would then no longer match. Single characters such as "0" are
 * left out, as they would eat into ordinary text.
 */
const LONGEST_FIRST = TEXTS.filter((text) => text.trim().length > 1).sort((a, b) => b.length - a.length);

/** What is left of a shown text without the invented ones, which may look like anything. */
export const withoutHostile = (shown: string): string =>
  LONGEST_FIRST.reduce((rest, text) => rest.replaceAll(text, "").replaceAll(text.replaceAll("\n", ""), ""), shown);
