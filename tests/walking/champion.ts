import { setImmediate } from "node:timers/promises";
import type { Player } from "#server/feature";
import forge from "#server/features/growth/forge";
import seals from "#server/features/growth/seals";
import tactics from "#server/features/growth/tactics";
import talents from "#server/features/growth/talents";
import weapons from "#server/features/growth/weapons";
import items, { give } from "#server/features/items/items";
import { change } from "#server/features/player/player";
import buildings from "#server/features/pve/city/buildings";
import { serverTable } from "#server/tables";
import { ItemId } from "#items/item_const";

const MONEY = 987_654_321;
const OF_EACH_ITEM = 345_678;

/** Nine digits of all money, without a word. */
export function enrich(owner: Player): void {
  give(owner, "player.bornReward", { [ItemId.yuanbao]: MONEY, [ItemId.jinBi]: MONEY, [ItemId.VOUCHER]: MONEY });
}

/** Nobody hires so many miners, and what the dungeon gives goes when it closes. */
const isHoarded = (id: number): boolean => id !== ItemId.miner && Math.floor(id / 1000) !== 250;

const idsOf = (table: object): number[] => Object.keys(table).map(Number);

/** All money, and so many of each item. A client learns it at the next login. */
export function stock(owner: Player, ofEachItem: number): void {
  const held = owner.of(items);
  for (const id of idsOf(serverTable("info_items"))) if (isHoarded(id)) held.set(id, id < 102000 ? MONEY : ofEachItem);
}

const highest = (values: readonly number[]): number => Math.max(...values);

/** The modes at their end, by the console's commands. */
const ends = ["stage 820", "merit 32000", "forge 50", "seal 12 240", "potential 9900", "wave 400", "trial 1000", "famous 33"];

async function raise(owner: Player): Promise<void> {
  const levels = Object.values(serverTable("info_zhugong_lv")).map(({ maxLv }) => maxLv);
  const kinds = Object.entries(serverTable("info_character")).flatMap(([sid, { show }]) => (show ? sid : []));
  const generals = Object.entries(serverTable("info_generals")).flatMap(([id, { isAtlas }]) => (isAtlas ? id : []));
  const commands = [
    `level ${highest(levels)}`,
    ...ends,
    ...kinds.map((sid) => `soldier ${sid} 1000`),
    ...idsOf(serverTable("info_treasure")).map((id) => `treasure ${id} 100`),
    ...generals.map((id) => `general ${id} 50`),
    ...Object.entries(serverTable("info_horse")).map(([id, { quality }]) => `horse ${id} 40 120 ${quality === 5 ? 40 : 0}`),
  ];
  for (const command of commands) {
    const refusal = owner.server.command(owner, command);
    if (refusal) throw new Error(`$${command}: ${refusal}`);
    // All of them take a second or two, in which the other walks would miss what goes by itself.
    await setImmediate();
  }
  for (const [id, building] of owner.of(buildings)) building.grade = serverTable("info_building")[id]!.maxLV ?? building.grade;
}

/** What a class wears, and what strengthens it. */
function arm(owner: Player): void {
  const { grade } = owner.of(forge).grade;
  const [, quality] = serverTable("info_box_lv")[grade]!.qualityRate.findLast(([rate]) => rate > 0)!;
  for (const weapon of owner.of(forge).magicals.values()) {
    const extra = JSON.stringify({ attack: 1_234_567, hp: 23_456_789, atkSpeed: 100 });
    Object.assign(weapon, { grade: 936, qua: quality, extra, isSkills: weapon.isSkills.map(({ id }) => ({ id, args: [1234] })) });
  }
  for (const talent of owner.of(talents).owned.values()) {
    talent.lv = 100;
    for (const { args } of talent.props) args[0]! *= 100;
  }
  const steps = idsOf(serverTable("info_magical_refine_upstep"));
  owner.of(weapons).steps.fill(highest(steps));
  owner.of(seals).owned = new Set(idsOf(serverTable("info_print")));
  for (const [id, { maxGrade }] of Object.entries(serverTable("info_zhanfa_zhanfa"))) owner.of(tactics).levels[Number(id)] = maxGrade;
}

/**
 * Makes of a player the one for whom a screen needs most room: the highest level of everything, money in nine digits, hundreds
 * of thousands of each item, the longest name. A client learns it at the next login.
 */
export async function crown(owner: Player): Promise<void> {
  await raise(owner);
  arm(owner);
  stock(owner, OF_EACH_ITEM);
  change(owner, { name: "铜雀春深锁二乔" });
}
