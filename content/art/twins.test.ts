import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { picture } from "./paint";
import { findTwins } from "./twins";

const drawing = (name: string, svg: string) => ({ name, picture: picture(110, 110, svg) });
const vase = (fill: string, line = "") => `<path d="M40 10h30l20 50l-15 40h-40l-15 -40Z" fill="${fill}"/>${line}`;

test("drawings that differ in a detail or a shade are named together, and others are not", async () => {
  const cacheDir = await mkdtemp(join(tmpdir(), "twins-"));
  const drawings = [
    drawing("jade vase", vase("#7cd09c")),
    drawing("jade vase with a line", vase("#7cd09c", `<path d="M25 60h60" stroke="#24120c" stroke-width="2"/>`)),
    drawing("green vase", vase("#74c490")),
    drawing("gold vase", vase("#eebc4c")),
    drawing("jade disc", `<circle cx="55" cy="55" r="45" fill="#7cd09c"/>`),
  ];
  const pairs = async () => (await findTwins(drawings, cacheDir)).map((message) => message.match(/"[^"]+"/g)!.join());
  const expected = [`"jade vase","jade vase with a line"`, `"jade vase","green vase"`, `"jade vase with a line","green vase"`];
  expect(await pairs()).toEqual(expected);
  drawings.splice(2, 1);
  expect(await pairs(), "from the cache").toEqual(expected.slice(0, 1));
  await rm(cacheDir, { recursive: true });
});
