/*
 * Times packing and unpacking of one array of made-up records, once through RPC and once through
 * protobufjs, and reports our time divided by theirs with a limit of 1. Both sides take their
 * layout from the same record declaration, so neither gets an easier job. Schema, frame and
 * message are prepared before the clock starts; then the two sides run in turns and a median
 * settles the figure. Started directly, the module prints its table.
 */
import { pathToFileURL } from "node:url";
import protobuf from "protobufjs";
import { RPC } from "#net/rpc";
import { calls, double, int, int64, list, record, schemaText, str } from "#net/schema_dsl";

const COUNT = 200;
const ROUNDS = 60;
const REPEATS = 20;

const Fighter = record("Fighter", {
  id: int,
  name: str,
  level: int,
  exp: int64,
  x: double,
  y: double,
  title: str,
  tags: list(int),
  power: int64,
  skills: list(str),
});
const benchCalls = calls("bench", { rpc_client_bench: [1, { fighters: list(Fighter) }] });

/**
 * Two fields outgrow 32 bits yet stay exact as plain numbers: the highest power is 199 * 5e9 =
 * 9.95e11, far below 2^53.
 */
const fighters = Array.from({ length: COUNT }, (_, i) => ({
  id: i * 7919,
  name: `玩家${i}`,
  level: i % 100,
  exp: 1e10 + i,
  x: i * 1.5,
  y: i / 7,
  title: `captain of ${i}`,
  tags: [1, 2, i],
  power: 5e9 * i,
  skills: [`skill ${i}`, "rally"],
}));

function protobufType(): protobuf.Type {
  // Keyed by the type code of a field. A field of another type needs its own entry here, since the
  // "!" below lets a missing one through as undefined.
  const types: Record<string, string> = { 0: "int32", 1: "string", 9: "double", 10: "int64" };
  const row = new protobuf.Type("Fighter");
  for (const [i, [name, type]] of Object.entries(Fighter.fields).entries()) {
    // Protobuf field numbers start at 1, hence i + 1: id becomes 1 and skills 10.
    row.add(new protobuf.Field(name, i + 1, types[type.code]!, type.list ? "repeated" : undefined));
  }
  const all = new protobuf.Type("Fighters").add(new protobuf.Field("fighters", 1, "Fighter", "repeated"));
  new protobuf.Root().define("bench").add(row).add(all);
  return all;
}

/** Milliseconds of one call, measured over a few. */
function time(run: () => unknown): number {
  const start = performance.now();
  for (let i = 0; i < REPEATS; i++) run();
  return (performance.now() - start) / REPEATS;
}

/** The median over all rounds of how much longer `ours` takes than `theirs`, both measured side by side. */
function ratio(ours: () => unknown, theirs: () => unknown): number {
  const ratios: number[] = [];
  for (let i = 0; i < ROUNDS; i++) {
    const [a, b] = i % 2 ? [time(ours), time(theirs)] : ([time(theirs), time(ours)].reverse() as [number, number]);
    // The first 15 of 60 rounds only warm up; the median is then the one at index 22 of the 45
    // kept.
    if (i >= ROUNDS / 4) ratios.push(a / b);
  }
  return ratios.sort((a, b) => a - b)[ratios.length >> 1]!;
}

/** Packs and unpacks 200 records of ten mixed fields, measured against protobufjs on the same data. */
export async function bench(): Promise<{ name: string; value: number; limit: number; unit: string }[]> {
  const rpc = new RPC();
  rpc.initCFG(schemaText({ bench: { benchCalls } }));
  const frame = rpc.pack(1, fighters);
  const proto = protobufType();
  const message = proto.fromObject({ fighters });
  // In Node finish() gives a Buffer; the copy makes it a plain Uint8Array, which protobufjs reads
  // with its general reader.
  const encoded = new Uint8Array(proto.encode(message).finish());
  const result = (name: string, value: number) => ({ name, value, limit: 1, unit: "x protobufjs" });
  return [
    result(
      "pack 200 records",
      ratio(
        () => rpc.pack(1, fighters),
        () => proto.encode(message).finish(),
      ),
    ),
    result(
      "unpack 200 records",
      ratio(
        () => rpc.unpack(frame, 4),
        () => proto.decode(encoded),
      ),
    ),
  ];
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) console.table(await bench());
