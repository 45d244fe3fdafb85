/*
 * Checks that ids and picture names written in one table exist in the table or art list they point
 * to, which the compiler can't see because they are plain numbers and strings. The first test
 * follows items to pictures, ways, recipes and box contents; the second follows generals and
 * avatars to their art, fragments and skill texts. Both gather each broken reference in `missing`
 * and compare it with an empty list at the end, so one run reports them together.
 */
import { expect, test } from "vitest";
import type { ArtSource } from "#content/art/api";
import skills from "#generals/art/skills";
import generalArt from "#generals/art/generals";
import movingArt from "#generals/art/moving";
import generalTables from "#generals/tables/generals";
import { passiveRows } from "#generals/tables/skills";
import skillTable from "#generals/tables/skills";
import sealArt from "#growth/seals/art/beasts";
import weaponArt from "#growth/weapons/art/magicals";
import horseArt from "#horses/figures/art/horses";
import jumpTables from "#main/jumps/tables/jump";
import avatars from "#player/tables/player_avatar";
import treasureArt from "#treasures/pictures/art/treasures";
import art from "../art/items";
import { catalogue } from "./catalogue/catalogue";
import itemTables from "./items";
import places from "./items_resource";

/** Everything that tables of different rooms name in each other, and in the art. */
const items = itemTables[0]!;
/**
 * Tables are taken by their place in the exported arrays, so reordering an export changes what is
 * checked here.
 */
const [generals, resources] = [generalTables[0]!, generalTables[1]!];
const jumps = jumpTables[0]!;
/**
 * Ids come out as strings, since they are object keys. `T` is only asserted: it names the fields a
 * test reads and checks nothing.
 */
const rows = <T>(table: { rows: object }) => Object.entries(table.rows as Record<string, T>);
/**
 * Atlases are left out because items and generals name whole pictures here; `frames` looks inside
 * an atlas.
 */
const paths = (sources: readonly { kind: string; path: string }[]) =>
  new Set(sources.filter(({ kind }) => kind !== "atlas").map(({ path }) => path));
/**
 * Several sources may share the path of an atlas; their frames are merged. An unknown path gives
 * an empty set, so each name looked up in it counts as missing.
 */
const frames = (sources: readonly ArtSource[], path: string) =>
  new Set(sources.flatMap((source) => (source.kind === "atlas" && source.path === path ? Object.keys(source.frames) : [])));

test("items name pictures, ways and other items that exist", () => {
  const pictures = paths([...art, ...horseArt, ...treasureArt, ...sealArt, ...weaponArt]);
  // Keyed by string ids, hence the template string around `way` below.
  const ways = new Map(rows<{ desc?: string }>(jumps));
  const small = frames(art, "common/atlas/item");
  const missing: string[] = [];
  for (const [id, row] of rows<{ icon: string; smallIcon?: string; source?: number[] }>(items)) {
    if (!pictures.has(`ui/items/${row.icon}`)) missing.push(`${id}: picture ${row.icon}`);
    if (row.smallIcon && !small.has(row.smallIcon)) missing.push(`${id}: small picture ${row.smallIcon}`);
    for (const way of row.source ?? []) {
      if (!ways.get(`${way}`)?.desc) missing.push(`${id}: jump ${way} with a text`);
      // A way needs both a jump with a text and a row in the sources list that leads to it. Source
      // 18 of the horses passes through row 218, whose `jumpId` is 18.
      if (!rows<{ jumpId?: number }>(places).some(([, { jumpId }]) => jumpId === way)) missing.push(`${id}: place for jump ${way}`);
    }
  }
  // The fourth table is `item_compose`; while it has no rows, this loop checks nothing.
  for (const [fragment, { composeItemId }] of rows<{ composeItemId: number }>(itemTables[3]!)) {
    if (!(fragment in items.rows && composeItemId in items.rows)) missing.push(`recipe ${fragment}`);
  }
  for (const { id, contents = [], choices = [] } of catalogue) {
    // Contents pair a weight with a reward, while choices are bare rewards. Either way the keys of
    // a reward are item ids.
    for (const reward of [...contents.map(([, reward]) => reward), ...choices]) {
      for (const item of Object.keys(reward)) if (!(item in items.rows)) missing.push(`${id}: contents ${item}`);
    }
  }
  expect(missing).toEqual([]);
});

test("generals have heads, bodies, skills, fragments and a numbered argument for each place in their texts", () => {
  const heads = frames(generalArt, "atlas/generalHead");
  const pictures = paths([...generalArt, ...skills, ...movingArt]);
  // Active and passive skills share one map; a passive row replaces an active one with the same
  // id.
  const texts = new Map([...rows<{ desc: string; descTag: number[]; icon: string }>(skillTable), ...passiveRows]);
  const missing: string[] = [];
  // A head is a frame in an atlas and a body a picture of its own. The moving figure is optional
  // and checked only where named.
  const look = (who: string, { head, body, anima }: { head: string; body: string; anima?: string }) => {
    if (!heads.has(head)) missing.push(`${who}: ${head}`);
    if (!pictures.has(`char/general/${body}`)) missing.push(`${who}: ${body}`);
    if (anima && !pictures.has(`char/generalSpine/${anima}/${anima}`)) missing.push(`${who}: figure ${anima}`);
  };
  for (const [id, { head, card, anima }] of rows<{ head: string; card: string; anima?: string }>(resources))
    look(id, { head, body: card, anima });
  for (const [id, { avatar, body, anima }] of rows<{ avatar: string; body: string; anima?: string }>(avatars))
    look(`avatar ${id}`, { head: avatar, body, anima });
  for (const [id, row] of rows<Record<string, unknown>>(generals)) {
    if (row.fragment && !((row.fragment as number) in items.rows)) missing.push(`${id}: fragment`);
    // A general must have all four argument fields, because their entry "1" is read without a
    // guard.
    for (const [skill, args] of [
      ["skill", "skillArgs"],
      ["buff1", "buffArgs1"],
      ["buff2", "buffArgs2"],
      ["buff3", "buffArgs3"],
    ] as const) {
      const text = texts.get(row[skill] as string);
      const numbers = (row[args] as Record<string, number[]>)["1"]!;
      if (!text || !pictures.has(`char/skill/${text.icon}`)) missing.push(`${id}: ${skill}`);
      else if (text.desc.split("%s").length - 1 !== text.descTag.length || numbers.length < text.descTag.length)
        missing.push(`${id}: ${args}`);
    }
  }
  expect(missing).toEqual([]);
});
