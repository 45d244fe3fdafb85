import { afterEach, expect, test, vi } from "vitest";
import { RPC } from "./rpc";
import { calls, double, float, int, int16, int64, int8, list, record, schemaText, str, type Type } from "./schema_dsl";

afterEach(() => vi.restoreAllMocks());

/** A codec whose function 7 takes one value of the type. */
function codecFor(type: Type<any>): RPC {
  const rpc = new RPC();
  rpc.initCFG(schemaText({ test: { testCalls: calls("test", { rpc_test: [7, { value: type }] }) } }));
  return rpc;
}
const hex = (bytes: Uint8Array): string => Buffer.from(bytes).toString("hex");
const bytes = (text: string): Uint8Array => new Uint8Array(Buffer.from(text.replaceAll(" ", ""), "hex"));
/** The frame of function 7 with these argument bytes. */
const frame = (args: string): Uint8Array => bytes(`00000000 07000000 ${args}`);

const Pair = record("Pair", { name: str, constructor: int });

test.each<[string, Type<any>, unknown, string, unknown?]>([
  ["int", int, -1, "ffffffff"],
  ["int cuts the fraction", int, -3.7, "fdffffff", -3],
  ["int wraps", int, 2 ** 31, "00000080", -(2 ** 31)],
  ["absent int", int, undefined, "00000000", 0],
  ["text for an int", int, "abc", "00000000", 0],
  ["truth value", int, true, "01000000", 1],
  ["int8 wraps", int8, 200, "c8", -56],
  ["int16", int16, -1, "ffff"],
  ["int64 negative", int64, -2, "feffffffffffffff"],
  ["int64 above 32 bits", int64, 2 ** 32 + 5, "0500000001000000"],
  ["int64 beyond its range", int64, 1e30, "ffffffffffffff7f", 2 ** 63],
  ["int64 below its range", int64, -1e30, "0000000000000080", -(2 ** 63)],
  ["float", float, 0.5, "0000003f"],
  ["absent double", double, undefined, "000000000000f87f", NaN],
  ["text", str, "abc", "03000000616263"],
  ["Chinese text", str, "名", "03000000e5908d"],
  ["number for a text", str, 12, "020000003132", "12"],
  ["emoji", str, "a😀", "0500000061f09f9880"],
  ["text cut at half a character", str, "ab\ud800cd", "020000006162", "ab"],
  ["list", list(int16), [1, -1], "020000000100ffff"],
  ["empty list", list(str), [], "00000000"],
  [
    "record with a name that objects inherit",
    Pair,
    { constructor: 5, name: "x", other: 1 },
    "010000007805000000",
    { name: "x", constructor: 5 },
  ],
  ["record without its number", Pair, { name: "" }, "0000000000000000", { name: "", constructor: 0 }],
])("%s has its wire form", (_, type, value, wire, back = value) => {
  const rpc = codecFor(type);
  const packed = rpc.pack(7, value);
  expect(hex(packed.subarray(8))).toBe(wire);
  expect(new DataView(packed.buffer).getInt32(0, true)).toBe(packed.length - 4);
  expect(rpc.unpack(packed, 4)).toEqual([7, back]);
});

test("texts of every length and mix come back whole", () => {
  const rpc = codecFor(list(str));
  const texts = Array.from({ length: 40 }, (_, n) => ["x".repeat(n), "名😀é~".repeat(n)]).flat();
  expect(rpc.unpack(rpc.pack(7, texts), 4)).toEqual([7, texts]);
});

test.each<[string, Type<any>, string]>([
  ["a broken character", str, "02000000 c328"],
  ["half a surrogate pair", str, "03000000 eda080"],
  ["a character longer than need be", str, "02000000 c0af"],
  ["a character cut off by the text's end", str, "02000000 e590 8d"],
  ["a text longer than the frame", str, "05000000 6162"],
  ["a number past the end", int, "0100"],
  ["a list that claims more than the frame holds", list(int8), "ffffff7f 01"],
  ["a list of empty records, which would cost memory and no bytes,", list(record("Empty", {})), "e8030000"],
])("%s fails the frame", (_, type, args) => {
  expect(() => codecFor(type).unpack(frame(args), 4)).toThrow();
});

test("negative counts read as empty, and a frame ends where it is told to", () => {
  expect(codecFor(str).unpack(frame("ffffffff"), 4)).toEqual([7, ""]);
  expect(codecFor(list(str)).unpack(frame("ffffffff"), 4)).toEqual([7, []]);
  expect(() => codecFor(int).unpack(frame("01000000"), 4, 10)).toThrow();
});

test("a call that can't be packed fails with its reason and leaves the codec usable", () => {
  const rpc = codecFor(str);
  expect(() => rpc.pack(7)).toThrow("pack error. args length mismatch, except 1, given 0, function name is: rpc_test");
  expect(() => rpc.pack(7, null)).toThrow("packString param invalid, except:string, given:");
  expect(() => rpc.pack(7, "名".repeat(40000))).toThrow("102400");
  expect(() =>
    codecFor(list(double)).pack(
      7,
      Array.from({ length: 13000 }, () => 1),
    ),
  ).toThrow("102400");
  expect(() => codecFor(list(int)).pack(7, undefined)).toThrow();
  expect(rpc.pack(7, "x".repeat(102400 - 12))).toHaveLength(102400);
});

const SCHEMA = `classes: 1 class
-- field_count:1,c_imp:0,class_name=Old --
field_type:0,class_index:-1,array:-1,field_name:__proto__
functions:2:0
function_id:5,c_imp:-1,arg_count:2,module:a,function_name:b,function_name:rpc_twice
arg_type:0,class_index:-1,array:0,arg_name:user
arg_type:2,class_index:0,array:0,arg_name:value
function_id:6,c_imp:0,arg_count:0,module:,function_name:rpc_twice
what follows does not count`;

test("a schema text is read by its forms; of two functions with one name the later is sent and both are read", () => {
  const rpc = new RPC();
  rpc.initCFG(SCHEMA);
  expect(rpc.cfg.getModule(5)).toBe("a,function_name:b");
  expect(rpc.cfg.getPidFromPname("rpc_twice")).toBe(6);
  expect(rpc.cfg.getPnameFromPid(5)).toBe("rpc_twice");
  const [, value] = rpc.unpack(bytes("05000000 01000000 09000000"), 0)!;
  expect(Object.entries(value)).toEqual([["__proto__", [9]]]);
  expect(Object.getPrototypeOf(value)).toBe(Object.prototype);

  for (const broken of [
    "",
    SCHEMA.replace("array:-1", "array:10"),
    SCHEMA.split("\n").slice(0, -3).join("\n"),
    SCHEMA.replace("functions:2", "functions:3"),
  ]) {
    expect(() => rpc.initCFG(broken)).toThrow(/Schema/);
  }
  expect(rpc.cfg.getPidFromPname("rpc_twice")).toBe(6);
});

test("the schema's declaration refuses what would break the wire", () => {
  const one = { a: calls("a", { rpc_a: [1, { x: int }] }) };
  expect(() => schemaText({ "src/a/schema.ts": one, "src/b/schema.ts": { b: calls("b", { rpc_b: [1] }) } })).toThrow(
    /Id 1 .*src\/a\/schema.ts.*src\/b\/schema.ts/,
  );
  expect(() => schemaText({ "src/a/schema.ts": one, "src/b/schema.ts": { b: calls("b", { rpc_a: [2] }) } })).toThrow(
    /"rpc_a" .*src\/a\/schema.ts.*src\/b\/schema.ts/,
  );
  expect(() => schemaText({ a: { Pair }, b: { Pair: record("Pair", {}) } })).toThrow(/"Pair".* a .* b/);
  expect(() => calls("c", { rpc_c: [3, { x: int, y: int }] })).toThrow("rpc_c");
  const Outer = record("Outer", { pairs: list(Pair) });
  const modules = { a: one, b: { Outer }, c: { c: calls("c", { rpc_c: [3, { pair: Pair }] }) } };
  expect(schemaText({ c: modules.c, b: modules.b, a: modules.a })).toBe(schemaText(modules));
});
